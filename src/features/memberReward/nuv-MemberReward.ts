/*
 * Declares the routes of the rewards feature. The screens are imported only on demand, and each
 * screen name here must match an export of that module. All routes but the first also resolve the
 * feature's texts before their screen is built.
 */
import { textsWithGlobals } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

/**
 * The key must stay the same as the one that rewardTexts looks up, since the logo and the
 * estimators get their texts through it. A new route whose screen uses them needs this object too.
 */
const resolve = {
  memberRewardProperties: textsWithGlobals('features/memberReward/data/member-reward-text', 'MemberReward'),
};

/** What the rewards programme has given the member. A visit starts at the router, which needs no texts. */
export const memberRewardStates = featureStates({ screens: () => import('./screens'), cache: false }, [
  { name: 'app.memberReward', url: '/memberreward', screen: 'MemberRewardController' },
  { name: 'app.memberReward_home', url: '/memberreward/Home', screen: 'MemberRewardHomeController', resolve },
  { name: 'app.memberReward_save', url: '/memberreward/Save', screen: 'MemberRewardSaveController', resolve },
  { name: 'app.memberReward_earn', url: '/memberreward/Earn', screen: 'MemberRewardEarnController', resolve },
  { name: 'app.memberReward_give', url: '/memberreward/Give', screen: 'MemberRewardGiveController', resolve },
  {
    name: 'app.memberReward_calculator',
    url: '/memberreward/Calculator',
    screen: 'MemberRewardCalculatorController',
    resolve,
  },
  {
    name: 'app.memberReward_disclaimer',
    url: '/memberreward/Disclaimer',
    screen: 'MemberRewardDisclaimerController',
    resolve,
  },
  {
    name: 'app.memberReward_noRewards',
    url: '/memberreward/NoRewards',
    screen: 'MemberRewardNoRewardsController',
    resolve,
  },
]);
