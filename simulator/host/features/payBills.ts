import { HostFeature } from '../feature';

/** Payees and the payment of bills. */
export const payBills: HostFeature = {};
