import { joined } from '@common/shape';
import { Uid } from '../services/records';

/** The list with a page at its end. Of places with the same uid, the one furthest down stays. */
export function withPage<P extends { readonly uid: Uid }>(places: readonly P[], page: readonly P[]): P[] {
  const all = joined([places, page]);
  const lastIndex = new Map(all.map(({ uid }, index) => [String(uid), index]));
  return all.filter(({ uid }, index) => lastIndex.get(String(uid)) === index);
}
