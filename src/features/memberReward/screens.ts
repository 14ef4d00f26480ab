export { MemberRewardCalculatorController } from './controllers/MemberRewardCalculatorController';
export { MemberRewardController } from './controllers/MemberRewardController';
export { MemberRewardDisclaimerController } from './controllers/MemberRewardDisclaimerController';
export { MemberRewardEarnController } from './controllers/MemberRewardEarnController';
export { MemberRewardGiveController } from './controllers/MemberRewardGiveController';
export { MemberRewardHomeController } from './controllers/MemberRewardHomeController';
export { MemberRewardNoRewardsController } from './controllers/MemberRewardNoRewardsController';
export { MemberRewardSaveController } from './controllers/MemberRewardSaveController';
