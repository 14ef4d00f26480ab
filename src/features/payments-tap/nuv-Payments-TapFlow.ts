export { TapFlowService } from './services/tapFlowService';
