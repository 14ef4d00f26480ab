import { AccountAlias } from './memberConfig';

/** An account with the short name that text messages use for it. */
export interface NicknameRow {
  readonly id: AccountAlias['aliasId'];
  /** The nickname. */
  readonly title: string;
  readonly description: string;
  /** The membership. */
  readonly account: AccountAlias['membership'];
}

export function nicknameRow({ aliasId, alias, description, membership }: AccountAlias): NicknameRow {
  return { id: aliasId, title: alias, description: description.replace('&nbsp;', ''), account: membership };
}
