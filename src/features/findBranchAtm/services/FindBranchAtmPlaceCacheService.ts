import { Injectable } from '@angular/core';
import { FindBranchAtmPlaceModel } from './FindBranchAtmPlaceModel';

const PAGE_SIZE = 75;

/** Holds a long list of places, and hands it out page by page. */
@Injectable({ providedIn: 'root' })
export class FindBranchAtmPlaceCacheService {
  private results: readonly FindBranchAtmPlaceModel[] = [];

  setResults(results: readonly FindBranchAtmPlaceModel[]): void {
    this.results = results;
  }

  /** Pages count from 0. */
  getPage(page: number): readonly FindBranchAtmPlaceModel[] {
    const start = page > 0 ? page * PAGE_SIZE : 0;
    return this.results.slice(start, start + PAGE_SIZE);
  }

  getPageCount(): number {
    return Math.ceil(this.results.length / PAGE_SIZE);
  }

  getAll(): readonly FindBranchAtmPlaceModel[] {
    return this.results;
  }
}
