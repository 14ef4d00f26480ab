/** Inputs for property tests: they look random and are the same on every run. */
export class Inputs {
  constructor(private state = 1) {}

  /** A number from `min` up to `max`, whole unless decimals are wanted. */
  between(min: number, max: number, decimals = 0): number {
    const unit = 10 ** decimals;
    return Math.round((min + this.next() * (max - min)) * unit) / unit;
  }

  /** As `between`, with small numbers as likely as large ones. */
  ofAnySize(min: number, max: number): number {
    return Math.round(min * (max / min) ** this.next());
  }

  oneOf<T>(choices: readonly T[]): T {
    return choices[Math.floor(this.next() * choices.length)];
  }

  private next(): number {
    this.state = (this.state * 48271) % 0x7fffffff;
    return this.state / 0x7fffffff;
  }
}

const LONGEST_MS = 50;

/** Whether an engine answers soon enough for a tap. A pause of the machine may spoil one attempt, but hardly three. */
export function isQuick(compute: () => unknown): boolean {
  return [1, 2, 3].some(() => {
    const start = performance.now();
    compute();
    return performance.now() - start <= LONGEST_MS;
  });
}
