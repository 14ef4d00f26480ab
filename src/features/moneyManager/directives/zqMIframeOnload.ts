import { Directive, output } from '@angular/core';

/** Tells each time the frame has loaded a document. */
@Directive({ selector: 'iframe[zqMIframeOnload]', host: { '(load)': 'zqMIframeOnload.emit()' } })
export class ZqMIframeOnload {
  readonly zqMIframeOnload = output();
}
