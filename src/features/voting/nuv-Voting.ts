import { texts } from '@core/resolveTexts';
import { featureStates } from '@navigation/featureStates';

const resolve = {
  _TextProperties: texts('features/voting/data/VotingText', 'OnlineVoting'),
  _ControlProperties: texts('features/voting/data/VotingControl', 'OnlineVotingControl'),
};
/** The review opens a step with `isEdit`, so that the member can change a choice and come back. */
const params = { isEdit: false };

/** The credit union's election: voter, candidates, resolutions, review and receipt. */
export const votingStates = featureStates({ screens: () => import('./screens'), cache: false, resolve }, [
  { name: 'app.voting', url: '/voting', screen: 'VotingController', params },
  { name: 'app.votingStep2', url: '/voting/step2/', screen: 'VotingStep2Controller', params },
  { name: 'app.votingStep3', url: '/voting/step3/', screen: 'VotingStep3Controller', params },
  { name: 'app.votingStep4', url: '/voting/step4/', screen: 'VotingStep4Controller' },
  { name: 'app.votingComplete', url: '/voting/complete/', screen: 'VotingStep5CompleteController' },
]);
