import { safeAddress } from '@common/openAddress';
import { Properties } from '@common/properties';

/** What each service is called, and its name in the texts. */
const SOCIAL_PAGES = {
  twitter: 'Twitter',
  facebook: 'Facebook',
  instagram: 'Instagram',
  'google plus': 'GooglePlus',
  linkedin: 'LinkedIn',
};

export interface SocialPage {
  readonly name: string;
  readonly picture: string;
  readonly address: string;
}

/** The credit union's pages, as far as the texts give an address that may be opened. */
export function socialPages(texts: Properties): SocialPage[] {
  return Object.entries(SOCIAL_PAGES).flatMap(([name, key]) => {
    const address = safeAddress(texts.get(`${key}.Url.Text`));
    return address ? { name, picture: `img/creditUnions/marlow/${name.replace(' ', '-')}.svg`, address } : [];
  });
}
