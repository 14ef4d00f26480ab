import { NewProfile } from './EtransfersService';

export type ProfileForm = Omit<NewProfile, 'notificationIndicator'>;
type Field = keyof ProfileForm;

const FORMS: Record<Field, RegExp> = {
  contactName: /^(?=.*[A-Za-z])[\w `,.;':-]+$/,
  emailAddress: /^\w+(\.\w+)*@([a-z\d-]+\.)+[a-z]{2,4}$/,
  mobilePhoneNumber: /^\d{10,}$/,
};

/** What is wrong with a new profile, each fault by the last step of its text's key. */
export function profileFaults(form: ProfileForm, byPhone: boolean): { field: Field; fault: string }[] {
  return (['contactName', 'emailAddress', 'mobilePhoneNumber'] as const).flatMap((field) => {
    const isNeeded = field !== 'mobilePhoneNumber' || byPhone;
    if (!form[field]) return isNeeded ? { field, fault: field } : [];
    return FORMS[field].test(form[field]) ? [] : { field, fault: `${field}-invalid` };
  });
}
