/**
 * Ties each brand's key to its names and phone number, which the host's texts take from here.
 */
export type Brand = 'brindle' | 'fennic' | 'marlow';

interface CreditUnion {
  readonly name: readonly [english: string, french: string];
  readonly phone: string;
}

/** The credit unions whose online banking this host is. */
export const brands: Record<Brand, CreditUnion> = {
  brindle: { name: ['Brindle Credit Union', 'Caisse Brindle'], phone: '1-800-555-0142' },
  fennic: { name: ['Fennic Credit Union', 'Caisse Fennic'], phone: '1-800-555-0167' },
  marlow: { name: ['Marlow Credit Union', 'Caisse Marlow'], phone: '1-800-555-0189' },
};

/**
 * Looks at own keys only, so an inherited name such as "toString" is no brand.
 */
export function isBrand(name: string): name is Brand {
  return Object.hasOwn(brands, name);
}
