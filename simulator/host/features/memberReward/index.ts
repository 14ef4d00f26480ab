/*
 * Answers the reward screens from the visiting member's figures and supplies their texts. The
 * figures are worked out on request; the one thing stored here is a flag per member for the
 * disclaimer, which the add sets and a later get reads.
 */
import { HostFeature } from '../../feature';
import { kept } from '../../kept';
import { Member } from '../../members';
import { earned, given, hasRewardData, saved } from './figures';
import { rewardTexts } from './texts';

const disclaimer = kept<Member, { value: boolean }>(() => ({ value: false }));

/** What a member saves, earns and gives. */
export const memberReward: HostFeature = {
  methods: {
    disclaimer: {
      // This hands out the kept object itself, so it shows what the add below wrote.
      get: ({ member }) => disclaimer(member),
      // Adding twice changes nothing more, and void makes the method return undefined.
      add: ({ member }) => void (disclaimer(member).value = true),
    },
    hasRewardData: { get: ({ member }) => ({ value: hasRewardData(member) }) },
    saveOnYear: { get: (visit) => saved(visit, 'year') },
    saveOnMonths: { get: (visit) => saved(visit, 'month') },
    earn: { get: earned },
    give: { get: given },
  },
  texts: { MemberReward: { files: ['memberReward/data/member-reward-text'], own: rewardTexts } },
};
