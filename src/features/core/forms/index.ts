import { ReactiveFormsModule } from '@angular/forms';
import { NuvField } from './nuvField';
import { NuvForm } from './nuvForm';
import { NuvNumber } from './nuvNumber';
import { NuvPostalCode } from './nuvPostalCode';
import { NuvProblems } from './nuvProblems';
import { NuvSegments } from './nuvSegments';
import { NuvSelect } from './nuvSelect';
import { NuvSlider } from './nuvSlider';
import { ShownControl } from './shownControl';
import { ZqMRfmCheckbox } from './zqMRfmCheckbox';
import { ZqMToggle } from './zqMToggle';

export * from './choice';
export * from './complaints';
export * from './editable';
export * from './editing';
export * from './problem';
export * from './problems';
export * from './rules';
export { isShown } from './shownControl';
// The compiler imports each piece of `FORM` from here, in the screens that use it.
export { NuvField, NuvForm, NuvNumber, NuvPostalCode, NuvProblems, NuvSegments, NuvSelect, NuvSlider };
export { ShownControl, ZqMRfmCheckbox, ZqMToggle };

/** All that a form's template is written with: `imports: [FORM]`. */
export const FORM = [
  ReactiveFormsModule,
  NuvForm,
  ShownControl,
  NuvField,
  NuvProblems,
  NuvNumber,
  NuvPostalCode,
  NuvSelect,
  NuvSegments,
  NuvSlider,
  ZqMToggle,
  ZqMRfmCheckbox,
] as const;
