/*
 * Measures the distance between two coordinates in kilometres, taking the earth as a sphere.
 */
import { Coordinates } from '@platform/device/places';

const EARTH_RADIUS_KM = 6371;

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Along the earth's surface, by the haversine formula. */
export function getLatLonDistanceInKm(first: Coordinates | undefined, second: Coordinates | undefined): number {
  // A missing point yields 0, the same as two equal points, so the result alone cannot tell them
  // apart.
  if (!first || !second) return 0;
  const northSouth = Math.sin(radians(first.lat - second.lat) / 2) ** 2;
  const eastWest = Math.sin(radians(second.lon - first.lon) / 2) ** 2;
  const a = northSouth + Math.cos(radians(first.lat)) * Math.cos(radians(second.lat)) * eastWest;
  return EARTH_RADIUS_KM * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
}
