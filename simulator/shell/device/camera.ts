/*
 * Offers a drawn pay stub in a viewfinder and hands a picture of it to the app as a photo. A
 * refused request fails without pausing the app. Otherwise the app is paused, and shutter and
 * cancel both end in one step that removes the viewfinder, resumes the app and then answers. One
 * drawing routine makes both the preview and the photo.
 */
import { CAMERA, CameraOptions, CameraPlugin } from '@platform/device/camera';
import { element } from '../dom';
import type { Device } from './device';
import { later } from './later';

const SCENE = { width: 600, height: 800 };
/** How many times finer than the scene a large photo is. */
const LARGE = 6;
const PAY_STUB = [
  ['Regular pay', '2,480.00'],
  ['Overtime', '186.00'],
  ['Income tax', '−452.10'],
  ['Pension', '−148.35'],
  ['Net pay', '2,065.55'],
] as const;

/** The camera, which always has a pay stub before its lens. The app is in the background while it is open. */
export function cameraPlugin(device: Device): CameraPlugin {
  const { settings, views } = device;
  return {
    getPicture(taken, failed, options) {
      if (settings.camera === 'denied' || !settings.backCamera) return later(failed, 'The camera is not available.');
      const comeBack = device.pause();
      // The resume event and the answer wait equally long, so the order here lets the app hear
      // that it is back before the answer reaches it.
      const leave = (callback: (answer: string) => void, answer: string): void => {
        viewfinder.remove();
        comeBack();
        later(callback, answer);
      };
      const cancel = (): void => leave(failed, 'No photo was taken.');
      const shutter = element('button', {
        type: 'button',
        className: 'shutter',
        ariaLabel: device.say('Take photo', 'Prendre la photo'),
        onclick: () => leave(taken, photo(settings.camera === 'large', options)),
      });
      const giveUp = element('button', { type: 'button', onclick: cancel }, device.say('Cancel', 'Annuler'));
      const label = device.say('Camera', 'Appareil photo');
      const viewfinder = views.cover('whole camera', label, cancel, scene(1), element('footer', {}, giveUp, shutter));
    },
  };
}

function photo(isLarge: boolean, { destinationType, encodingType, quality }: CameraOptions): string {
  // Size, encoding and quality count only for base64; otherwise this fixed address is given and
  // nothing is drawn.
  if (destinationType !== CAMERA.AS_BASE64) return 'file:///cache/photo.jpg';
  const picture = isLarge ? grainy(scene(LARGE)) : scene(1);
  const address = picture.toDataURL(encodingType === CAMERA.JPEG ? 'image/jpeg' : 'image/png', quality / 100);
  return address.slice(address.indexOf(',') + 1);
}

function scene(scale: number): HTMLCanvasElement {
  const canvas = element('canvas', { width: SCENE.width * scale, height: SCENE.height * scale });
  const pen = canvas.getContext('2d');
  if (!pen) return canvas;
  pen.scale(scale, scale);
  pen.fillStyle = '#7a5c43';
  pen.fillRect(0, 0, SCENE.width, SCENE.height);
  // Everything drawn from here on is tilted about the top left corner. The background comes before
  // it, so that it still fills the whole canvas.
  pen.rotate(-0.03);
  pen.fillStyle = '#f7f5ef';
  pen.fillRect(50, 130, 480, 540);
  pen.fillStyle = '#16232b';
  pen.font = '600 30px sans-serif';
  pen.fillText('Statement of earnings', 85, 205);
  pen.font = '24px sans-serif';
  PAY_STUB.forEach(([name, amount], row) => {
    // Row 2, the income tax, is written at 300 + 2 * 70 = 440 and its rule drawn at 462. Amounts
    // end at 495, as the rule does at 85 + 410.
    const line = 300 + row * 70;
    pen.fillText(name, 85, line);
    pen.fillText(amount, 495 - pen.measureText(amount).width, line);
    pen.fillRect(85, line + 22, 410, 1);
  });
  return canvas;
}

/** Grain does not compress: it makes a photo of many megabytes. */
function grainy(canvas: HTMLCanvasElement): HTMLCanvasElement {
  const pen = canvas.getContext('2d');
  if (!pen) return canvas;
  const picture = pen.getImageData(0, 0, canvas.width, canvas.height);
  // A pixel takes four bytes, so green is at 1, 5, 9 and so on. The array clamps: a result below
  // zero is stored as 0 and does not wrap round.
  for (let green = 1; green < picture.data.length; green += 4) picture.data[green] -= Math.random() * 160;
  pen.putImageData(picture, 0, 0);
  return canvas;
}
