export { QuibGrowController } from './controllers/QuibGrowController';
