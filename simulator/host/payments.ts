/*
 * Answers a request to add a payments replenishment: 401 without a sign-in, then 400 without a
 * card or device.
 */
import { Methods } from './method';
import { refusal } from './answer';

export const paymentMethods: Methods = {
  paymentsReplenishment: {
    add: ({ member }, { selectedCardHash, deviceId }) => {
      if (!selectedCardHash || !deviceId) throw refusal(400);
      return { memberNumber: member.number };
    },
  },
};
