export interface NetworkIcon {
  readonly href: string;
  /** The key of its alternative text. */
  readonly alt: string;
}

const IMAGES = new Map([
  ['ACCU', 'img/acculink.svg'],
  ['EXCH', 'img/exchange.svg'],
]);
const HALVO: NetworkIcon = { href: 'img/halvo.svg', alt: 'Network.Halvo.Img.AltText' };

export function isOnly(network: string, networks: readonly string[]): boolean {
  return networks.length === 1 && networks[0] === network;
}

/** The networks of a place that the credit union belongs to, in the place's order, and then the one that nearly all share. */
export function networkIcons(ofPlace: readonly string[], ofCreditUnion: readonly string[]): NetworkIcon[] {
  const shared = ofPlace.filter((code) => ofCreditUnion.includes(code)).flatMap(iconOf);
  return isOnly('EXCH', ofCreditUnion) ? shared : [...shared, HALVO];
}

function iconOf(code: string): NetworkIcon[] {
  const href = IMAGES.get(code);
  return href ? [{ href, alt: `ATM.Feature.ATM-NETWORK.${code}.DetailLabel` }] : [];
}
