export { CalculatorHelperService } from './services/CalculatorHelperService';
