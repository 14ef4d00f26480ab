export { ServiceAlert } from './services/serviceAlert';
