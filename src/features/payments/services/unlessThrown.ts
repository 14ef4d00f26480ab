/** For a `catch` after a call of the plugin: its error callback gives the fallback, while an exception stays one. */
export function unlessThrown<T>(fallback: T): (failure: unknown) => T {
  return (failure) => {
    if (failure instanceof Error) throw failure;
    return fallback;
  };
}
