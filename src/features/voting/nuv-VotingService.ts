export { VotingService } from './services/VotingService';
