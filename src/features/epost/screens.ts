export { EpostController } from './controllers/EpostController';
