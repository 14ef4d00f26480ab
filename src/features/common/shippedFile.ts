/**
 * The JSON of a file that lies beside the page. A shell may open the page from a `file:` address, and web views read
 * such files by `XMLHttpRequest` alone. They then report no status.
 */
export function readShipped(path: string): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const fail = (): void => reject(new Error(`${path}: ${request.status}`));
    request.onload = () => {
      if (request.status && request.status !== 200) return fail();
      try {
        resolve(JSON.parse(request.responseText));
      } catch (error) {
        reject(error);
      }
    };
    request.onerror = fail;
    request.open('GET', path);
    request.send();
  });
}
