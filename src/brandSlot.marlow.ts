export { configureMarlowHome as configureBrand } from '@features/marlowCustomized/nuv-MarlowCustomized';
