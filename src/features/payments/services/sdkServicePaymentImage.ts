import { Injectable } from '@angular/core';
import { list, record, text } from '@common/shape';
import { readShipped } from '@common/shippedFile';

const image = record({ imageName: text, imageUrl: text });
const imageData = record({ 'Interac.Logo': image, 'Tutorial.Images': list(image) });
export type ImageData = ReturnType<typeof imageData>;

/** The logo and the tutorial's pictures, as the file that ships with the app names them. */
@Injectable({ providedIn: 'root' })
export class SdkServicePaymentImage {
  private sdkImageDataList?: ImageData;

  async getAllImageData(): Promise<ImageData> {
    this.sdkImageDataList ??= await readShipped('features/payments/data/payment-image.json').then(imageData);
    return this.sdkImageDataList;
  }
}
