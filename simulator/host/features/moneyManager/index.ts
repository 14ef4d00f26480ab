/*
 * Simulates the bank's side of the partner's money manager: where a member stands, their consent,
 * and the address and page of each tool. A screen asks for a tool's address, which leads back to a
 * page served here. Consent is kept per member, while the standing comes from a fixed table unless
 * the scenario sets another.
 */
import { refusal } from '../../answer';
import { HostFeature } from '../../feature';
import { MemberKey } from '../../members';
import { scenario } from '../../scenario';
import { consentOf } from './consent';
import { HELP_PATH, agreementPage, helpDocument } from './documents';
import { overlayPictures, overlayTexts } from './overlays';
import { moneyManagerTexts } from './texts';
import { WIDGET_TYPES, widgetPage } from './widgets';

/** How far each member has come with the partner's money manager. */
const standing: Record<MemberKey, string> = {
  anna: 'OPTED_IN',
  bakery: 'DOES_NOT_EXIST',
  noah: 'PENDING_FIRST_TIME',
  maximilian: 'PENDING',
  olivia: 'OPTED_OUT',
  florist: 'DOES_NOT_EXIST',
};

/**
 * Apart from usual, the keys are response codes themselves and are sent as they stand.
 */
const enrolment = scenario({
  label: 'Money manager',
  choices: {
    usual: 'as the member stands',
    OPTED_IN: 'in use',
    PENDING: 'being prepared',
    PENDING_FIRST_TIME: 'first time',
    DOES_NOT_EXIST: 'no profile',
    OPTED_OUT: 'turned off',
    GENERAL_ERROR: 'out of order',
  },
});

export const moneyManager: HostFeature = {
  methods: {
    memberData: {
      // With usual, Anna gets OPTED_IN; with GENERAL_ERROR chosen, every member gets that.
      get: ({ member, bank }) => ({
        responseCode: enrolment.of(bank) === 'usual' ? standing[member.key] : enrolment.of(bank),
        pfmUserId: `pfm-${member.number}`,
        clientId: 'simulated',
        mdApiKey: 'simulated',
      }),
    },
    consent: {
      get: ({ member }) => {
        const { acceptanceCode } = consentOf(member);
        // 404 means that the member has not answered yet. A refusal is an answer too, so 'N' is
        // returned like 'Y'.
        if (!acceptanceCode) throw refusal(404);
        return { acceptanceCode };
      },
      add: ({ member }, { acceptanceCode }) => {
        // Checked before storing, so a bad code leaves the earlier answer in place.
        if (acceptanceCode !== 'Y' && acceptanceCode !== 'N') throw refusal(400);
        consentOf(member).acceptanceCode = acceptanceCode;
      },
    },
    widgetURL: {
      // The address must fit the widget route under pages. The type is encoded to stay one
      // segment: 'A/B' becomes 'A%2FB', where a bare slash would miss the route. The page is built
      // from the visit and the type, not from the member number in the path.
      add: ({ member, origin, root }, { widgetType }) => ({
        url: `${origin}${root}/MoneyManager/${encodeURIComponent(String(widgetType))}/${member.number}`,
      }),
    },
  },
  texts: {
    MoneyManager: {
      files: ['moneyManager/data/moneymanager-properties'],
      // Where both have a key, the money manager's text replaces the overlay's.
      own: (visit) => ({ ...overlayTexts(), ...moneyManagerTexts(visit) }),
    },
    MoneyManagerControl: { own: () => ({ 'widget.list': WIDGET_TYPES.join(', ') }) },
  },
  pages: {
    '/MoneyManager/:widget/:member': { get: (c) => c.html(widgetPage(c.var.visit, c.req.param('widget'))) },
    '/Legal/VellMorMoneyManager': { get: (c) => c.html(agreementPage(c.var.visit)) },
    [HELP_PATH]: { get: (c) => c.body(helpDocument(c.var.visit), 200, { 'Content-Type': 'application/pdf' }) },
  },
  pictures: overlayPictures,
  scenarios: { moneyManager: enrolment },
};
