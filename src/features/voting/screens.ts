export { VotingController } from './controllers/VotingController';
export { VotingStep2Controller } from './controllers/VotingStep2Controller';
export { VotingStep3Controller } from './controllers/VotingStep3Controller';
export { VotingStep4Controller } from './controllers/VotingStep4Controller';
export { VotingStep5CompleteController } from './controllers/VotingStep5CompleteController';
