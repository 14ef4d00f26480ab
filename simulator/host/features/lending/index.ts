import { HostFeature } from '../../feature';
import { tellStatus } from './background';
import { income } from './income';
import { offer } from './offer';
import * as scenarios from './scenarios';
import { SIGNING_PATH, signing, signingPage } from './signing';
import { texts } from './texts';
import { wizard } from './wizard';

/** A loan, from the application to its funding. */
export const lending: HostFeature = {
  methods: {
    lendingApplicationStatus: { get: tellStatus },
    lending: { ...wizard, ...offer, ...income, ...signing, pingServer: ({ member }) => ({ member: member.number }) },
  },
  texts,
  pages: { [SIGNING_PATH]: { get: signingPage, post: signingPage } },
  scenarios: { ...scenarios },
};
