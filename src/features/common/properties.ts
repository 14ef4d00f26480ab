const missed = new Set<string>();

/** Texts and settings of one feature, by key. */
export class Properties {
  readonly _data: Record<string, unknown>;

  /** `isStandIn` where the shipped file stands in for a host that has failed. */
  constructor(
    data?: unknown,
    readonly isStandIn = false,
  ) {
    this._data = typeof data === 'object' && data !== null ? structuredClone(data as Record<string, unknown>) : {};
  }

  /**
   * The text under the key: "%1", "%2" … are filled with the replacements,
   * "{0}" with the text whose key stands under "<key>.Args". Other values come as they are.
   * The host's texts replace the shipped ones whole, so any key may be missing. It then reads as empty, and the log says so.
   */
  get(key: string, replacements?: readonly unknown[]): string {
    // An empty store stands in for texts that have not come yet.
    if (!Object.hasOwn(this._data, key) && !missed.has(key) && Object.keys(this._data).length) {
      missed.add(key);
      console.warn(`No text: ${key}`);
    }
    return this.getText(key, replacements);
  }

  /** For a key that a credit union may well leave out. */
  getText(key: string, replacements?: readonly unknown[]): string {
    return (this.value(key, replacements) ?? '') as string;
  }

  getWithDefault(key: string, replacements: readonly unknown[] | undefined, fallback: string): string {
    return Object.hasOwn(this._data, key) ? this.get(key, replacements) : fallback;
  }

  /** The number that the text begins with; not a number when there is none. */
  getNumber(key: string, replacements?: readonly unknown[]): number {
    return parseFloat(String(this.value(key, replacements)));
  }

  set(key: string, value: unknown): void {
    this._data[key] = value;
  }

  private value(key: string, replacements?: readonly unknown[]): unknown {
    const value = this.own(key);
    if (typeof value !== 'string') return value;
    const givens: readonly unknown[] = Array.isArray(replacements) ? replacements : [];
    const filled = givens.reduce<string>((text, given, i) => text.replace(`%${i + 1}`, () => String(given)), value);
    const argument = this.own(`${key}.Args`);
    return argument ? filled.replace('{0}', () => String(this.own(String(argument)) || '')) : filled;
  }

  private own(key: string): unknown {
    return Object.hasOwn(this._data, key) ? this._data[key] : undefined;
  }
}
