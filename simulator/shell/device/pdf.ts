import type { PdfPlugin } from '@platform/device/shell';
import { element } from '../dom';
import type { Device } from './device';
import { later } from './later';
import { pageFrame } from './pageFrame';

/** The viewer for PDF files. It shows nothing else, and the app hears no more of it than that it has closed. */
export function pdfPlugin(device: Device): PdfPlugin {
  const title = 'Document';
  const sorry = device.say('The document cannot be opened.', 'Impossible d’ouvrir le document.');
  return {
    show(address, closed) {
      const content = element('div', { className: 'plain' });
      device.views.open({ title, content, closed: () => later(closed, undefined), leavesBackKeyToApp: true });
      void isPdf(address).then((canBeShown) => {
        if (canBeShown) content.replaceWith(pageFrame({ src: address, title }));
        else content.append(element('p', {}, sorry));
      });
    },
    close(closed) {
      if (device.views.inFront?.title === title) device.views.closeFront();
      later(closed, undefined);
    },
  };
}

async function isPdf(address: string): Promise<boolean> {
  const answer = await fetch(address).catch(() => undefined);
  return answer?.ok === true && answer.headers.get('Content-Type') === 'application/pdf';
}
