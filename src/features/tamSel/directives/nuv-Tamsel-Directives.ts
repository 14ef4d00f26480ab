export { LockToggle } from './lockToggle';
export { ZqMaxLength } from './zqMaxLength';
