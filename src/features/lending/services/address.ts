/*
 * Holds what the address steps need to know about an address: blank rural details, a test for an
 * address that can be kept, and the rules and error texts of the fields. Rules and messages are
 * keyed by the same field names, so a field renamed in one has to be renamed in the other.
 */
import { pattern, required, when, whileShown } from '@core/forms';
import { Address } from './application';
import { POSTAL_CODE } from './entryRules';

/**
 * Spread over an address, this blanks its rural fields. `satisfies` checks the names against
 * `Address` and still keeps the narrower type.
 */
export const NO_RURAL_DETAILS = {
  deliveryType: null,
  deliveryNumber: null,
  stationType: null,
  stationNumber: null,
  siteLotGroup: null,
  siteLotGroupNumber: null,
} satisfies Address;

/** Whether the address on file can stand as it is, without the member going through it. */
export function isComplete({ hostId, parsedAddress, city, province, postalCode }: Address): boolean {
  // An empty text counts as missing, just as null does. The street is judged by `parsedAddress`,
  // not by its separate number and name.
  return Boolean(hostId && parsedAddress && city && province) && POSTAL_CODE.test(postalCode ?? '');
}

/** The fields of `lending-address-fields`, with their rules. */
export function addressRules(address: () => Address) {
  // Takes a function, so that the condition sees the address as it is when called. Only a true
  // `isRural` lifts the rule: while it is null, street number and name are required.
  const requiredInTown = when(() => !address().isRural, required);
  return {
    isRural: [whileShown(required)],
    deliveryType: [],
    deliveryNumber: [],
    stationType: [],
    stationNumber: [],
    siteLotGroup: [],
    siteLotGroupNumber: [],
    unitType: [],
    unitNumber: [],
    streetNumber: [whileShown(requiredInTown)],
    streetName: [whileShown(requiredInTown)],
    streetType: [],
    streetDirection: [],
    city: [whileShown(required)],
    province: [whileShown(required)],
    postalCode: [whileShown(required, pattern(POSTAL_CODE))],
    country: [whileShown(required)],
  };
}

/**
 * The prefix picks the text: 'Previous' gives `Previous.City.Required.Error.Message` for the city.
 * The postal code has two texts because either of its two rules can fail.
 */
export function addressMessages(which: 'Current' | 'Previous') {
  return {
    streetNumber: { required: `${which}.StreetNumber.Required.Error.Message` },
    streetName: { required: `${which}.StreetName.Required.Error.Message` },
    city: { required: `${which}.City.Required.Error.Message` },
    province: `${which}.Province.Required.Error.Message`,
    postalCode: {
      required: `${which}.Postal.Code.Required.Error.Message`,
      pattern: `${which}.Postal.Code.InvalidPostalCodeFormat.Error.Message`,
    },
    country: `${which}.Country.Required.Error.Message`,
  };
}
