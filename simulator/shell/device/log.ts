/** Something that the app asked of the shell. */
export interface LogEntry {
  /** Such as "webvjump.changeToLocal". */
  readonly call: string;
  readonly given: readonly unknown[];
  /** What the shell has answered so far, by callback or at once. */
  readonly answers: unknown[];
  /** How often in a row the very same was asked and answered. */
  times: number;
  readonly at: number;
}

const LENGTH = 500;
/** What these operations are given is a passcode, and stays out of the log. */
const TAKES_PASSCODE = /\.(reset|change|verify)Passcode$/;

export class ShellLog {
  readonly entries: LogEntry[] = [];

  constructor(private readonly changed: () => void) {}

  /** The same plugin, or group of plugins, whose every call is written down. */
  watch<T extends object>(name: string, plugin: T): T {
    return new Proxy(plugin, {
      get: (target, key) => {
        const member: unknown = Reflect.get(target, key);
        if (typeof member === 'object' && member !== null) return this.watch(`${name}.${String(key)}`, member);
        if (typeof member !== 'function') return member;
        return (...given: unknown[]) =>
          this.call(`${name}.${String(key)}`, member.bind(target) as (...given: unknown[]) => unknown, given);
      },
    });
  }

  note(call: string, ...given: unknown[]): LogEntry {
    const entry: LogEntry = { call, given: given.map(copy), answers: [], times: 1, at: Date.now() };
    this.entries.push(entry);
    if (this.entries.length > LENGTH) this.entries.shift();
    this.changed();
    return entry;
  }

  clear(): void {
    this.entries.length = 0;
    this.changed();
  }

  private call(name: string, operation: (...given: unknown[]) => unknown, given: unknown[]): unknown {
    const values = given.filter((value) => typeof value !== 'function' && value !== null && value !== undefined);
    const entry = this.note(name, ...(TAKES_PASSCODE.test(name) ? values.map(() => '(hidden)') : values));
    const answered = (answer: unknown): void => {
      entry.answers.push(copy(answer));
      this.changed();
    };
    const answering = given.map((value) => {
      if (typeof value !== 'function') return value;
      return (...answers: unknown[]) => {
        answered(answers[0]);
        return (value as (...answers: unknown[]) => unknown)(...answers);
      };
    });
    const answer = operation(...answering);
    if (answer instanceof Promise) answer.then(answered, answered);
    else if (answer !== undefined) answered(answer);
    this.joinRepeated();
    return answer;
  }

  private joinRepeated(): void {
    const [before, last] = this.entries.slice(-2);
    if (!before || !last || !last.answers.length || essence(before) !== essence(last)) return;
    this.entries.pop();
    before.times += 1;
  }
}

function essence({ call, given, answers }: LogEntry): string {
  return JSON.stringify([call, given, answers]);
}

/** The value as it is now: the app may change its records later. */
function copy(value: unknown): unknown {
  return value === undefined ? undefined : (JSON.parse(JSON.stringify(value) ?? 'null') as unknown);
}
