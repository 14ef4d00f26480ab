// A busy machine is no fault of the code.
vi.setConfig({ testTimeout: 30_000 });

// Each test has a device of its own.
beforeEach(() => localStorage.clear());

/** What every browser has and the unit tests' one lacks, since it lays nothing out. */
globalThis.ResizeObserver = class {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
};
Element.prototype.scrollTo = () => undefined;
Element.prototype.scrollIntoView = () => undefined;
HTMLDialogElement.prototype.showModal = function (this: HTMLDialogElement): void {
  this.open = true;
};
HTMLDialogElement.prototype.close = function (this: HTMLDialogElement, answer = ''): void {
  this.open = false;
  this.returnValue = answer;
  this.dispatchEvent(new Event('close'));
};
