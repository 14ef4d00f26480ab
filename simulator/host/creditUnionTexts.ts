import { brands } from './brands';
import type { Texts } from './texts';
import type { Visit } from './visit';

/** The credit union's name and number, under the keys by which other texts ask for them. */
export function creditUnionTexts({ say, brand }: Visit): Texts {
  return {
    'Global.CreditUnion.Label': say(...brands[brand].name),
    'Global.CreditUnion.Phone': brands[brand].phone,
  };
}
