import { READ_LIMIT_MS, noAnswer } from '@platform/zqsdk/http';

/** Fails when the host has not answered in time. Never for a write: the host may have acted. */
export function asRead<T>(request: Promise<T>, limitMs = READ_LIMIT_MS): Promise<T> {
  return new Promise((resolve, reject) => {
    const limit = setTimeout(() => reject(noAnswer()), limitMs);
    void request.then(resolve, reject).finally(() => clearTimeout(limit));
  });
}
