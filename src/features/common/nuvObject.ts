import { Injectable } from '@angular/core';

type Fields = Record<string, unknown>;

/** Copies between records of the same shape, and clears them. */
@Injectable({ providedIn: 'root' })
export class NuvObject {
  /** Takes the source's values for the keys that the destination has, in its records and lists too. The two share nothing afterwards. */
  assign(destination: object, source: object): void {
    const [into, from] = [destination as Fields, source as Fields];
    for (const key of Object.keys(into)) {
      const value = Object.hasOwn(from, key) ? from[key] : undefined;
      if (isRecord(value) && isRecord(into[key])) this.assign(into[key], value);
      else into[key] = isRecord(value) ? structuredClone(value) : value;
    }
  }

  reset(record: object): void {
    for (const key of Object.keys(record)) {
      if (key !== 'constructor') (record as Fields)[key] = null;
    }
  }
}

function isRecord(value: unknown): value is object {
  return Array.isArray(value) || Object.prototype.toString.call(value) === '[object Object]';
}
