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

/** Other work on the machine may spoil an attempt, but hardly so many in a row. */
const ATTEMPTS = 10;

/** Whether an engine answers soon enough for a tap. */
export function isQuick(compute: () => unknown): boolean {
  return Array.from({ length: ATTEMPTS }).some(() => {
    const start = performance.now();
    compute();
    return performance.now() - start <= LONGEST_MS;
  });
}
