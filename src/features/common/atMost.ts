/** Settles with the promise, or after `ms` without it. What the promise stands for goes on. */
export function atMost(ms: number, awaited: Promise<unknown>): Promise<unknown> {
  return new Promise((goOn, fail) => {
    const patience = setTimeout(goOn, ms);
    void awaited.then(goOn, fail).finally(() => clearTimeout(patience));
  });
}
