export { TsysController } from './controllers/TsysController';
export { TsysFilterController } from './controllers/TsysFilterController';
