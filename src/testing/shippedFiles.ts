import { onTestFinished } from 'vitest';

/** Puts the files that ship with the app beside the page. `fileAt` gives the JSON of a path, or undefined where none lies. */
export function shipFiles(fileAt: (path: string) => unknown): void {
  class FileRequest {
    status = 0;
    responseText = '';
    onload?: () => void;
    private file: unknown;

    open(_: string, path: string): void {
      this.file = fileAt(path);
    }

    send(): void {
      // As from `file:`, a file that is there has no status.
      if (this.file === undefined) this.status = 404;
      else this.responseText = JSON.stringify(this.file);
      queueMicrotask(() => this.onload?.());
    }
  }
  vi.stubGlobal('XMLHttpRequest', FileRequest);
  onTestFinished(() => void vi.unstubAllGlobals());
}
