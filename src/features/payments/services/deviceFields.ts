/** The device as the mobile-debit plugin describes it. */
export type DeviceInfo = Readonly<Record<string, string | undefined>>;

const FIELDS = [
  'deviceId',
  'versionOS',
  'versionSDK',
  'versionCodeName',
  'versionPlugin',
  'buildDevice',
  'buildModel',
  'buildProduct',
  'buildDisplay',
  'buildManufacturer',
  'buildBrand',
  'buildId',
  'phoneNumber',
];

/** What the host wants to know of a device that asks for a card or for tokens. It needs every field, if only empty. */
export function deviceFields(device: DeviceInfo): Record<string, string> {
  return { ...Object.fromEntries(FIELDS.map((field) => [field, device[field] || ''])), buildCodeRelease: '' };
}
