/** What every browser has and the unit tests' one lacks, since it lays nothing out. */
globalThis.ResizeObserver = class {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
};
Element.prototype.scrollTo = () => undefined;
