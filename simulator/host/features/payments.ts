import { refusal } from '../answer';
import { HostFeature } from '../feature';

export const payments: HostFeature = {
  methods: {
    paymentsReplenishment: {
      add: ({ member }, { selectedCardHash, deviceId }) => {
        if (!selectedCardHash || !deviceId) throw refusal(400);
        return { memberNumber: member.number };
      },
    },
  },
  texts: {
    PaymentsControl: { own: () => ({ 'ApplePay.Enabled': 'true' }) },
  },
};
