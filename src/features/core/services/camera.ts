import { Injectable } from '@angular/core';
import { CAMERA, CameraOptions } from '@platform/device/camera';

const DOCUMENT_PHOTO: CameraOptions = {
  sourceType: CAMERA.FROM_CAMERA,
  destinationType: CAMERA.AS_BASE64,
  encodingType: CAMERA.JPEG,
  quality: 50,
  correctOrientation: true,
  saveToPhotoAlbum: false,
};

/** The device's camera. Where the shell offers none, the browser takes the photo or lets the member choose one. */
@Injectable({ providedIn: 'root' })
export class Camera {
  /** A JPEG as Base64 text, kept out of the photo album. Nothing when the member cancels or the camera fails. */
  takePhoto(): Promise<string | undefined> {
    const { camera } = navigator;
    if (!camera) return choosePhoto().then((photo) => photo && base64Of(photo));
    return new Promise((taken) =>
      camera.getPicture(
        (picture) => taken(picture || undefined),
        () => taken(undefined),
        DOCUMENT_PHOTO,
      ),
    );
  }
}

function choosePhoto(): Promise<File | undefined> {
  const accept = 'image/jpeg';
  const chooser = Object.assign(document.createElement('input'), { type: 'file', accept, capture: 'environment' });
  return new Promise((chosen) => {
    chooser.onchange = () => chosen(Array.from(chooser.files ?? []).find(({ type }) => type === accept));
    chooser.oncancel = () => chosen(undefined);
    chooser.click();
  });
}

function base64Of(photo: File): Promise<string | undefined> {
  const reader = new FileReader();
  return new Promise((read) => {
    reader.onloadend = () => read(typeof reader.result === 'string' ? reader.result.split(',')[1] : undefined);
    reader.readAsDataURL(photo);
  });
}
