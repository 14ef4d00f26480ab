import type { Coordinates } from '@platform/device/places';
import type { Device } from '../device';
import { branchOf } from './branches';
import { TOWNS, Town, moved } from './towns';

export interface Address {
  readonly street: string;
  readonly city: string;
  readonly prov: string;
  readonly pcode: string;
}

export interface Place extends Coordinates {
  readonly uid: string;
  readonly name: string;
  readonly address: Address;
  readonly isBranch: boolean;
  readonly isAtm: boolean;
  readonly branches?: readonly object[];
  readonly atm?: object;
}

export const OWN_INSTITUTION = 5;

const KINDS = ['branchWithAtm', 'otherAtm', 'ownAtm', 'otherAtm', 'otherAtm', 'branch', 'ownAtm', 'otherAtm'] as const;
const QUARTERS =
  'Harbour Hillside Market Station Parkview Riverside Uptown Foundry College Meadow Lakeshore Airport'.split(' ');
const STREETS = 'Quay Street,Orchard Road,Market Lane,Mill Avenue,Spruce Drive,Ferry Way,Granite Street'.split(',');
const OPERATORS = ['Tidewater Savings', 'Larch Valley Credit Union', 'Caisse des Érables'];
const NETWORKS = [['ACCU', 'EXCH'], ['EXCH'], ['EXCH', 'ACCU'], ['ACCU'], []];
const FLAGS = [['DEP', 'PINCHANGE'], [], ['DEP', 'DRIVE-THRU', 'PINCHANGE'], ['DEP']];
const LANGUAGES = [['EN', 'FR'], ['EN'], ['EN', 'FR', 'PA', 'ZH'], ['EN', 'FR', 'IT'], []];
const HOURS = ['H24', 'HBUS', 'H24', 'HRA', 'H24', 'HBUS', undefined];
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));
const SPACING_KM = 0.55;

const inTurn = <T>(choices: readonly T[], n: number): T => choices[n % choices.length];

/** All that the database holds, the same at every start. */
export function placesOf(device: Device): Place[] {
  return Object.values(TOWNS).flatMap((town) => Array.from({ length: town.places }, (_, n) => place(device, town, n)));
}

/** What a place can be found by: its name or any part of its address, with or without accents. */
export function matches({ name, address }: Place, searchText: string): boolean {
  const plain = (text: string): string =>
    text
      .normalize('NFD')
      .replace(/[^a-z\d]/gi, '')
      .toLowerCase();
  return plain([name, address.street, address.city, address.prov, address.pcode].join()).includes(plain(searchText));
}

export function isOfType({ isAtm, isBranch }: Place, type: string | undefined): boolean {
  return type === 'atm' ? isAtm : type === 'branch' ? isBranch : true;
}

function place(device: Device, town: Town, n: number): Place {
  const kind = inTurn(KINDS, n);
  const isBranch = kind === 'branch' || kind === 'branchWithAtm';
  const isAtm = kind !== 'branch';
  const quarter = inTurn(QUARTERS, Math.floor(n / 4));
  const name = isBranch
    ? device.say(`${quarter} Branch`, `Succursale ${quarter}`)
    : device.say(`${quarter} ATM`, `Guichet ${quarter}`);
  const address = addressOf(town, n);
  return {
    uid: `${town.postal}-${n}`,
    name,
    ...positionOf(town, n),
    address,
    isBranch,
    isAtm,
    ...(isBranch && { branches: [branchOf(device, name, address, n)] }),
    ...(isAtm && { atm: atmOf(kind === 'otherAtm' ? inTurn(OPERATORS, n) : undefined, address, n) }),
  };
}

/** Like the seeds of a sunflower: each further out than the last, and no two pins on each other. */
function positionOf({ centre }: Town, n: number): Coordinates {
  const radius = SPACING_KM * Math.sqrt(n + 0.5);
  return moved(centre, { east: radius * Math.cos(n * GOLDEN_ANGLE), north: radius * Math.sin(n * GOLDEN_ANGLE) });
}

function addressOf({ city, prov, postal }: Town, n: number): Address {
  const pcode = `${postal} ${n % 10}${inTurn([...'BCEGHJKLMNP'], n)}${Math.floor(n / 10)}`;
  return { street: `${210 + 17 * n} ${inTurn(STREETS, n)}`, city, prov, pcode };
}

function atmOf(operator: string | undefined, address: Address, n: number): object {
  return {
    instId: operator ? 800 + OPERATORS.indexOf(operator) : OWN_INSTITUTION,
    inst: operator ?? 'Credit union',
    address,
    networks: inTurn(NETWORKS, n),
    flags: inTurn(FLAGS, n),
    hours: inTurn(HOURS, n),
    langs: inTurn(LANGUAGES, n),
  };
}
