/*
 * Loads the tutorial's slides from a properties file and passes its raw data through a shape, so
 * that callers get typed names and addresses.
 */
import { Injectable, inject } from '@angular/core';
import { list, record, text } from '@common/shape';
import { PropertiesLoaderService } from '@core/services/PropertiesLoaderService';

const imageFile = record({ TutorialImages: list(record({ imageName: text, imageUrl: text })) });
/**
 * Derived from the shape, so the type follows whatever imageFile is changed to accept.
 */
export type TutorialImageData = ReturnType<typeof imageFile>;

@Injectable({ providedIn: 'root' })
export class TamselTutorialImagesService {
  private readonly loader = inject(PropertiesLoaderService);

  /** The slides that ship with the app, in the device's language. */
  async getImages(): Promise<TutorialImageData> {
    const file = await this.loader.getLatestProperties('features/tamSel/data/tamsel-image');
    return imageFile(file._data);
  }
}
