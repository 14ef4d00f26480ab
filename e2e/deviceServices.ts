import '@angular/compiler';
import { Injector, runInInjectionContext } from '@angular/core';
import { NUV } from '@nuv';
import { Camera } from '@core/services/camera';
import { DatePicker } from '@core/services/datePicker';
import { InAppBrowser } from '@core/services/inAppBrowser';
import { PdfViewer } from '@core/services/pdfViewer';
import { pushToken } from '@core/services/pushToken';

/** The app's services for the device, put on the page, so that a test can stand in for a screen. */
const services = runInInjectionContext(Injector.create({ providers: [] }), () => ({
  camera: new Camera(),
  datePicker: new DatePicker(),
  inAppBrowser: new InAppBrowser(),
  pdfViewer: new PdfViewer(),
  pushToken,
  isPdfShowing: () => NUV.PDFView?.isShowing,
  /** For a test to note what it was told. */
  heard: [] as unknown[],
}));

declare global {
  interface Window {
    services: typeof services;
  }
}

window.services = services;
