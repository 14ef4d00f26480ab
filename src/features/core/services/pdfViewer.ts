import { Injectable } from '@angular/core';
import { openAddress, safeAddress } from '@common/openAddress';
import { NUV } from '@nuv';

/** The shell's viewer for PDF files. Where it offers none, the browser shows the file in a window of its own. */
@Injectable({ providedIn: 'root' })
export class PdfViewer {
  show(address: string): void {
    const safe = safeAddress(address);
    if (!safe) return;
    if (!window.pdf) return openAddress(safe, '_blank');
    // The back chain goes by this record. One for each showing, so that the late end of the one before leaves it alone.
    const view = { isShowing: true };
    NUV.PDFView = view;
    window.pdf.show(safe, () => (view.isShowing = false));
  }
}
