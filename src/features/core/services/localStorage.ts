import { Injectable } from '@angular/core';

/** The web view's local storage, whose values are texts. */
@Injectable({ providedIn: 'root' })
export class LocalStorage {
  set(key: string, value: unknown): void {
    localStorage.setItem(key, String(value));
  }

  /** The stored text; the default when nothing, or an empty text, is stored. */
  get(key: string): string | undefined;
  get(key: string, fallback: string): string;
  get(key: string, fallback?: string): string | undefined {
    return localStorage.getItem(key) || fallback;
  }

  setObject(key: string, value: unknown): void {
    localStorage.setItem(key, JSON.stringify(value));
  }

  getObject<T extends object>(key: string): Partial<T> {
    return JSON.parse(localStorage.getItem(key) || '{}') as Partial<T>;
  }
}
