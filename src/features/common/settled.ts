/** For a request whose failure leaves the screen as it is, ready for another try. */
export function succeeds(request: Promise<unknown>): Promise<boolean> {
  return request.then(
    () => true,
    () => false,
  );
}

/** The same for a request whose answer is needed. */
export function answerOf<T>(request: Promise<T>): Promise<T | undefined> {
  return request.catch(() => undefined);
}
