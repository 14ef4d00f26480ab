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

/** More than the longest search takes. */
const MOST_STEPS = 100_000;
let steps = 0;

const counted = (rounding: (value: number) => number) => (value: number) => {
  if (++steps > MOST_STEPS) throw new Error(`More than ${MOST_STEPS} steps`);
  return rounding(value);
};
const usualMath = Math;
const countingMath = Object.assign(Object.create(Math) as Math, {
  round: counted(Math.round),
  ceil: counted(Math.ceil),
  floor: counted(Math.floor),
});

/** Whether an engine answers soon enough for a tap. Its long loops round something in each pass, so that counts as a step. */
export function isQuick(compute: () => unknown): boolean {
  steps = 0;
  globalThis.Math = countingMath;
  try {
    compute();
  } catch (error) {
    if (steps <= MOST_STEPS) throw error;
  } finally {
    globalThis.Math = usualMath;
  }
  return steps <= MOST_STEPS;
}
