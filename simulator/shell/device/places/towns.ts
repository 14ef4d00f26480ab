import type { Coordinates } from '@platform/device/places';

export interface Town {
  readonly city: string;
  readonly prov: string;
  /** How its postal codes begin. */
  readonly postal: string;
  readonly centre: Coordinates;
  readonly places: number;
}

export const TOWNS = {
  portAlder: { city: 'Port Alder', prov: 'BC', postal: 'V6A', centre: { lat: 49.2759, lon: -123.0874 }, places: 95 },
  cedarBend: { city: 'Cedar Bend', prov: 'BC', postal: 'V2C', centre: { lat: 50.412, lon: -120.655 }, places: 65 },
  riviereClaire: {
    city: 'Rivière-Claire',
    prov: 'QC',
    postal: 'G9A',
    centre: { lat: 46.521, lon: -72.318 },
    places: 35,
  },
  northfield: { city: 'Northfield', prov: 'ON', postal: 'P3E', centre: { lat: 46.872, lon: -81.204 }, places: 5 },
} satisfies Record<string, Town>;

/** Where the map opens when the device does not tell where it is. */
export const DEFAULT_REGION = TOWNS.portAlder.centre;

const KM_A_DEGREE = 111.2;
const kmADegreeEast = ({ lat }: Coordinates): number => KM_A_DEGREE * Math.cos((lat * Math.PI) / 180);

/** Kilometres on a flat earth, which is near enough for drawing and sorting. */
export interface Offset {
  readonly east: number;
  readonly north: number;
}

export function offsetOf(point: Coordinates, from: Coordinates): Offset {
  return { east: (point.lon - from.lon) * kmADegreeEast(from), north: (point.lat - from.lat) * KM_A_DEGREE };
}

export function moved(from: Coordinates, { east, north }: Offset): Coordinates {
  const rounded = (degrees: number): number => Number(degrees.toFixed(5));
  return { lat: rounded(from.lat + north / KM_A_DEGREE), lon: rounded(from.lon + east / kmADegreeEast(from)) };
}
