/** The numbers by which the camera plugin takes its choices. */
export const CAMERA = { FROM_CAMERA: 1, AS_BASE64: 0, JPEG: 0 } as const;

export interface CameraOptions {
  readonly sourceType: number;
  /** Anything but `AS_BASE64` gives the address of a file. */
  readonly destinationType: number;
  readonly encodingType: number;
  /** From 0 to 100. */
  readonly quality: number;
  readonly correctOrientation: boolean;
  readonly saveToPhotoAlbum: boolean;
}

export interface CameraPlugin {
  /** A member who cancels is reported as a failure. */
  getPicture(taken: (picture: string) => void, failed: (reason: string) => void, options: CameraOptions): void;
}
