import type { Device } from '../device';
import type { Address } from './places';

type Week = readonly (readonly { o: string; c: string }[])[];

const ALL_DAY = [{ o: '09:30', c: '17:00' }];
const WITH_LUNCH = [
  { o: '09:30', c: '12:00' },
  { o: '13:00', c: '17:00' },
];
/** From Monday on. */
const COUNTER: Week = [
  ALL_DAY,
  ALL_DAY,
  WITH_LUNCH,
  ALL_DAY,
  [{ o: '09:30', c: '18:30' }],
  [{ o: '10:00', c: '14:00' }],
  [],
];
const ADVICE: Week = [[], ALL_DAY, ALL_DAY, ALL_DAY, []];

/** A large branch has an advice desk with a phone and hours of its own; a small one has only its counter. */
export function branchOf(device: Device, name: string, address: Address, n: number): object {
  const isLarge = n % 2 === 0;
  const advice = device.say('Loans and investments', 'Prêts et placements');
  const phones = [
    { info: device.say('Member services', 'Services aux membres'), num: `604-555-01${String(n).padStart(2, '0')}` },
    { info: advice, num: '1-800-555-0199' },
  ];
  const hours = [{ days: daysOf(device, COUNTER) }, { title: advice, days: daysOf(device, ADVICE) }];
  const services = [
    device.say('Personal Financial Services', 'Services financiers aux particuliers'),
    device.say('Business Financial Services', 'Services financiers aux entreprises'),
    device.say('Safe deposit boxes', 'Coffrets de sûreté'),
  ];
  return {
    name,
    address,
    branch: String(101 + n),
    transit: String(16010 + 10 * n),
    phones: isLarge ? phones : phones.slice(0, 1),
    hours: isLarge ? hours : hours.slice(0, 1),
    services: isLarge ? services : [],
  };
}

/** The database keeps the days in the order of their names. */
function daysOf(device: Device, week: Week): object[] {
  const labels = device
    .say(
      'Monday Tuesday Wednesday Thursday Friday Saturday Sunday',
      'Lundi Mardi Mercredi Jeudi Vendredi Samedi Dimanche',
    )
    .split(' ');
  return week
    .map((hours, day) => ({ dayOfWeek: day + 1, label: labels[day], hours }))
    .sort((one, other) => one.label.localeCompare(other.label));
}
