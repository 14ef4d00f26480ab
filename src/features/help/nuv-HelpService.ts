export { ServiceHelp } from './services/serviceHelp';
