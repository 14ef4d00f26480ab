/*
 * Simulates mobile debit: cards, the devices they are linked to, and tokens for paying. Linking
 * takes two calls: an activation stores an inactive link and notes it as pending under the
 * application's id, then a status update finds it there and makes it active and the default.
 * Tokens are set for a device by a replenishment and collected by a delivery. Cards and pending
 * links are kept per member, tokens per bank.
 */
import { randomUUID } from 'node:crypto';
import { refusal } from '../answer';
import { Bank } from '../bank';
import { brands } from '../brands';
import { HostFeature } from '../feature';
import { kept } from '../kept';
import { Member, MemberKey } from '../members';
import { Query } from '../method';

type Status = 'ACTIVE' | 'SUSPENDED';

/** A card on one device. It is active once the device has said so. */
interface Link {
  readonly maskedDpan: string;
  isActive: boolean;
  isDefault: boolean;
}

interface Card {
  readonly cardHashCode: string;
  readonly maskedCardPan: string;
  readonly cardTspStatus: Status;
  /** By the device's id. */
  readonly links: Map<unknown, Link>;
}

const TOKENS_AT_A_TIME = 10;

/** Noah has no card, and Olivia none that she may use. Businesses cannot have mobile debit at all. */
const CARDS: Partial<Record<MemberKey, readonly Status[]>> = {
  anna: ['ACTIVE', 'SUSPENDED', 'ACTIVE'],
  maximilian: Array<Status>(12).fill('ACTIVE'),
  olivia: ['SUSPENDED'],
};

/**
 * The position in the list makes the hash and the number, so reordering the statuses changes which
 * card is which. With member number 1000 the first cards end in 1617 and 2234.
 */
const cardsOf = kept(({ key, number }: Member): Card[] =>
  (CARDS[key] ?? []).map((cardTspStatus, i) => ({
    cardHashCode: `card-${number}-${i + 1}`,
    maskedCardPan: `**** **** **** ${Number(number) + 617 * (i + 1)}`,
    cardTspStatus,
    links: new Map(),
  })),
);

/** The activation that each payment application has asked for last. */
const pendingLinks = kept<Member, Map<unknown, { card: Card; deviceId: unknown }>>(() => new Map());

/** Tokens that were issued for a device, by its id, and that it has not collected yet. */
const issuedTokens = kept<Bank, Map<unknown, number>>(() => new Map());

/**
 * A suspended card is treated like an unknown one.
 */
function usableCard(owners: readonly Member[], hash: unknown): Card | undefined {
  return owners.flatMap(cardsOf).find((card) => card.cardHashCode === hash && card.cardTspStatus === 'ACTIVE');
}

function needCard(owners: readonly Member[], { selectedCardHash }: Query): void {
  if (!usableCard(owners, selectedCardHash)) throw refusal(400);
}

/**
 * Leaves one default per device across the member's cards. The comparison is by identity, so the
 * chosen link must be the very object in a card's map. Other devices keep their defaults.
 */
function makeDefault(member: Member, deviceId: unknown, chosen: Link): void {
  for (const { links } of cardsOf(member)) {
    const link = links.get(deviceId);
    if (link) link.isDefault = link === chosen;
  }
}

/**
 * The map of links is sent as a plain list, which includes links still waiting for their
 * activation.
 */
function listed({ links, ...card }: Card): object {
  return { ...card, deviceList: [...links].map(([deviceId, { isDefault }]) => ({ deviceId, defaultCard: isDefault })) };
}

function activate(member: Member, { selectedCardHash, deviceId, mpaId, unlinkRequest }: Query): object {
  const card = usableCard([member], selectedCardHash);
  if (!card || !deviceId) return { operationStatus: 'ERROR' };
  // Done before the lookup below: with the link gone, the request runs on as a new activation
  // instead of a switch.
  if (unlinkRequest === true) card.links.delete(deviceId);

  const known = card.links.get(deviceId);
  // An active link needs no second activation and becomes the default at once.
  if (known?.isActive) {
    makeDefault(member, deviceId, known);
    return { operationStatus: 'SWITCHED', maskedDpan: known.maskedDpan };
  }
  // Counted from the devices linked already: the first gets 9000, a second device 9001.
  const maskedDpan = `**** **** **** ${9000 + card.links.size}`;
  card.links.set(deviceId, { maskedDpan, isActive: false, isDefault: false });
  // A later request by the same application replaces this entry. A missing id is filed under the
  // empty text, and the confirmation looks there too.
  pendingLinks(member).set(mpaId ?? '', { card, deviceId });
  return { operationStatus: 'SUCCESS', activationCode: randomUUID(), userId: member.number, maskedDpan };
}

function confirmActivation(member: Member, { mpaId, vornPluginStatus }: Query): void {
  const pending = pendingLinks(member).get(mpaId ?? '');
  const link = pending?.card.links.get(pending.deviceId);
  if (!pending || !link || vornPluginStatus !== 'ACTIVE') throw refusal(400);
  link.isActive = true;
  makeDefault(member, pending.deviceId, link);
}

/** Mobile debit. What a phone asks while it pays needs no sign-in: its card stands for the member. */
export const payments: HostFeature = {
  methods: {
    paymentsCardsList: {
      get: ({ member }) => {
        if (member.business) throw refusal(403);
        return { cards_list: cardsOf(member).map(listed) };
      },
    },
    paymentsActivation: { add: ({ member }, query) => activate(member, query) },
    updateDpanStatus: { add: ({ member }, query) => confirmActivation(member, query) },
    loginStatus: { get: ({ signedIn }) => ({ authenticated: signedIn !== undefined }) },
    passcodeValidatePac: {
      add: ({ member }, { pac }) => ({ operationStatus: pac === member.pac ? 'SUCCESS' : 'ERROR' }),
    },
    passcodeReset: { add: ({ member }, query) => needCard([member], query) },
    passcodeChange: { add: ({ bank }, query) => needCard(bank.members, query) },
    paymentsReplenishment: {
      add: ({ bank }, query) => {
        needCard(bank.members, query);
        if (!query['deviceId']) throw refusal(400);
        // Sets rather than adds: two replenishments without a delivery between them leave 10
        // tokens, not 20.
        issuedTokens(bank).set(query['deviceId'], TOKENS_AT_A_TIME);
        return { operationStatus: 'SUCCESS' };
      },
    },
    // The simulated tap plugin asks for this one, never the app.
    paymentsTokenDelivery: {
      add: ({ bank }, { deviceId }) => {
        const tokens = issuedTokens(bank).get(deviceId) ?? 0;
        // Collected tokens are gone, so a second delivery gets 0 until the next replenishment.
        issuedTokens(bank).delete(deviceId);
        return { tokens };
      },
    },
  },
  texts: {
    Payments: { files: ['payments/data/payment-text', 'payments-tap/data/payment-tap-string'] },
    PaymentsControl: {
      own: ({ brand }) => ({ 'ApplePay.Enabled': 'true', 'Contact.Phone.Setting': brands[brand].phone }),
    },
  },
};
