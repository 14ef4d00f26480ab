/*
 * Lets a signed-out device show balances. A signed-in member is issued a random token, which is
 * remembered for the bank, and the balance method later turns it back into that member. It then
 * answers with the balances or with a bare status, as previewState decides unless the bank's
 * situation sets the outcome.
 */
import { randomUUID } from 'node:crypto';
import { accountsOf, productId } from '../../accounts';
import { Answer } from '../../answer';
import { Bank } from '../../bank';
import { HostFeature } from '../../feature';
import { kept } from '../../kept';
import { Member } from '../../members';

/** For whom each token was issued that lets a signed-out device read balances. */
const tokens = kept<Bank, Map<string, Member>>(() => new Map());

export const quickview: HostFeature = {
  methods: {
    quickviewSettings: { get: () => ({ isShowLastLoginLink: true }) },
    quickviewToken: {
      get: ({ signedIn, bank }) => {
        if (!signedIn) return { memberships: [], loginKey: '', token: '' };
        const token = randomUUID();
        tokens(bank).set(token, signedIn);
        return {
          memberships: signedIn.memberships.map(({ name }) => ({ bin: '621', branch: '00042', memberNumber: name })),
          loginKey: signedIn.number,
          token,
        };
      },
    },
    quickviewBalance: {
      update: ({ bank }, { quickViewOfflineTokenInfo }) => {
        const member = tokens(bank).get((quickViewOfflineTokenInfo as { token?: string } | undefined)?.token ?? '');
        const state = bank.situation.preview ?? previewState(bank, member);
        // A situation that forces balances may meet an unknown token, hence the fallback to the
        // saved login and then to the first member.
        return state === 'balances' ? balancesOf(member ?? bank.savedLogin ?? bank.members[0]) : new Answer(state);
      },
    },
  },
};

function previewState({ savedLogin }: Bank, member?: Member): 'balances' | 207 | 208 | 209 {
  // Must come first: without a saved login and without a member, the comparison below would find
  // two undefined values equal.
  if (!savedLogin) return 208;
  // An unknown token ends here too, as its member is undefined.
  if (savedLogin !== member || !member.quickView) return 207;
  return accountsOf(member).length ? 'balances' : 209;
}

function balancesOf(member: Member) {
  return accountsOf(member).map((account) => ({
    acctDesc: account.name,
    balance: { value: account.balance },
    timestamp: Date.now(),
    productIdString: productId(account),
  }));
}
