/** Settles with the promise, or after `ms` with nothing. What the promise stands for goes on. */
export function atMost<T>(ms: number, awaited: Promise<T>): Promise<T | undefined> {
  return new Promise((goOn, fail) => {
    const patience = setTimeout(() => goOn(undefined), ms);
    void awaited.then(goOn, fail).finally(() => clearTimeout(patience));
  });
}
