/*
 * Runs the lending application in a test bed against a fake host and checks what the member sees,
 * which state the wizard reaches and what is sent. Before each test the host gets answers for the
 * saves; open then adds the application on file, starts the visit and moves to one step. The tests
 * act through labels and buttons, and read the requests back with visit.sent. The dates at the
 * edges of the cases fit a clock that stands at 19 December 2026, so a changed NOW would shift
 * them.
 */
import { TestBed } from '@angular/core/testing';
import { DatePicker } from '@core/services/datePicker';
import { FakeHost } from '@testing/fakeHost';
import { LendingVisit, NOW, visitLending } from '@testing/lendingVisit';

const LONG_AGO = new Date(2015, 2, 1).getTime();
const STREET = {
  isRural: false,
  streetNumber: '4',
  streetName: 'Elm',
  city: 'Nelson',
  province: 'BC',
  country: 'Canada',
};
/**
 * The street number is a number here and text in STREET, which this spreads and overrides.
 */
const ADDRESS = { ...STREET, streetNumber: 4, hostId: 7, parsedAddress: '4 Elm', postalCode: 'V1L4E5' };
const HOME = { ...ADDRESS, housingStatus: 'rent', housingCost: 900, dateSince: LONG_AGO };
const EMPLOYER = {
  employerName: 'Clinic',
  employerAddress: '3 View Rd',
  employerCity: 'Nelson',
  employerProvince: 'BC',
};
/**
 * The postal code is in small letters and without a space. Tests that save this job untouched rely
 * on the form accepting it so.
 */
const FORMER_JOB = { ...EMPLOYER, hostId: 8, employmentType: 'contract', employerPostalCode: 'v1l2v1' };
const JOB = {
  ...FORMER_JOB,
  occupationCode: 'art',
  jobTitle: 'Potter',
  annualIncome: 50_000,
  employmentSince: LONG_AGO,
};
const PERSON = { dateOfBirth: '1985-06-01', primaryPhoneNumber: '2505550142', mobilePhoneNumber: '2505550199' };
/**
 * A complete application that passes every step as it stands. A test replaces the section it is
 * about and leaves the others valid, so that a disabled Next can be put down to that section.
 */
const ON_FILE = {
  loanInfo: { loanAmount: 5000, loanPurpose: 'debt-consolidation', termLength: 36, thirdPartyUse: false },
  personalInfo: PERSON,
  addressInfo: { currentAddress: HOME },
  employmentInfo: { currentEmployment: JOB },
  emailInfo: { emailAddress: 'ann@x.ca', ofHost: 1 },
};
const WRITES = ['saveLoanInfo', 'savePersonalInfo', 'saveEmailInfo', 'generateEmailValidationPin'];

let host: FakeHost;
let visit: LendingVisit;

beforeEach(() => {
  // The ids differ from the 7 and 8 on file, which shows whether a later request carries the id
  // from an answer. The code is compared as text: 0042 is accepted, while 42 is refused.
  host = new FakeHost()
    .answers('lending.saveAddressInfo', {
      currentAddressHostId: 70,
      parsedCurrentAddress: '4 Elm St',
      previousAddressHostId: 71,
    })
    .answers('lending.saveEmploymentInfo', { currentEmploymentHostId: 80 })
    .answers('lending.validateEmailValidationPin', ({ pin }: { pin: string }) => ({ success: pin === '0042' }));
  // These saves succeed with an empty answer unless a test sets a refusal for the operation
  // afterwards.
  WRITES.forEach((operation) => host.answers(`lending.${operation}`, {}));
});

async function open(step: string, sections: object = {}, settings: object = {}): Promise<void> {
  // The merge is shallow: a section that is passed in replaces the one on file whole. With
  // loanInfo given as an amount alone, purpose and term are missing and have to be chosen.
  host.answers('lending.loadApplicationForm', { ...ON_FILE, ...sections });
  visit = await visitLending(host, 'application', settings);
  await goTo(step);
}

const goTo = (step: string) => visit.go(`application.${step}`);

/** As iOS answers: with the present time of day. */
async function pick(label: string, day: string): Promise<void> {
  // The picker must be replaced before the click that opens it. The time of 14:06 is there to be
  // cut off: a pick of 2026-11-01 is expected in the request as midnight of that day, local time.
  vi.spyOn(TestBed.inject(DatePicker), 'pick').mockResolvedValue(new Date(`${day}T14:06`));
  visit.field(label).click();
  await visit.wait();
}

describe('the wizard', () => {
  it('sends a section back whole and typed, once for two taps, and keeps it between the steps', async () => {
    // No amount is typed in this test, yet the 0 on file is expected to go out as 500. The field
    // ofHost is one the form doesn't show, and must come back unchanged.
    await open('loan', { loanInfo: { loanAmount: 0, ofHost: 'x' } });
    await visit.choose('Purpose', 'Major Purchase');
    await visit.choose('Loan Term', '36');
    expect(visit.button('Next').disabled).toBe(true);
    await visit.choose('Will this loan', 'No');
    // This click is not awaited, so the tap below comes while the first save may still be under
    // way. One request must result.
    visit.button('Next').click();
    await visit.tap('Next');

    // The term was chosen as the text 36 and the last answer as No; the host gets the number 36
    // and the boolean false.
    const loan = { loanAmount: 500, loanPurpose: 'major-purchase', termLength: 36, thirdPartyUse: false, ofHost: 'x' };
    expect(visit.sent('saveLoanInfo')).toEqual([loan]);
    expect(visit.state).toBe('application.personal');
    await goTo('loan');
    expect(visit.button('Next').disabled).toBe(false);
    // Going back to the loan step must use the sections held by the wizard. A second load would
    // overwrite what the member has entered.
    expect(visit.sent('loadApplicationForm')).toHaveLength(1);
  });

  // A held value that matches no option must count as unanswered. Otherwise the member could go on
  // with a choice that the screen can't show.
  it.each([{ termLength: 0 }, { loanPurpose: 'withdrawn' }])('asks anew for %j, which no list offers', async (held) => {
    await open('loan', { loanInfo: { ...ON_FILE.loanInfo, ...held } });
    expect(visit.button('Next').disabled).toBe(true);
  });

  // 499 lies below the range and 30001 above it, and both give the same message. An empty field
  // gets its own message instead of being judged as a number.
  it.each([
    ['1250', []],
    ['30001', ['Please enter a loan amount within the range.']],
    ['499', ['Please enter a loan amount within the range.']],
    ['', ['Please enter a loan amount.']],
  ])('judges the amount "%s"', async (amount, problems) => {
    await open('loan');
    await visit.enter('Loan Amount', amount);
    expect(visit.problems).toEqual(problems);
    expect(visit.button('Next').disabled).toBe(problems.length > 0);
  });

  // Each row refuses the one operation that its step calls on Next. The second value checked,
  // isCovered, must be false: a cover left over the error screen would block the member.
  it.each([
    ['loan', 'saveLoanInfo'],
    ['personal', 'savePersonalInfo'],
    ['address.currentAddress', 'saveAddressInfo'],
    ['employment.currentEmployment', 'saveEmploymentInfo'],
    ['contact', 'saveEmailInfo'],
    ['emailupdate', 'generateEmailValidationPin'],
  ])('ends on the error screen when the step %s cannot save', async (step, operation) => {
    host.refuses(`lending.${operation}`, 400, ['No']);
    await open(step);
    await visit.tap('Next');
    expect([visit.state, visit.isCovered]).toEqual(['error', false]);
  });

  // The answer has loanInfo and no other section. A missing section is an error, unlike a section
  // that is null, which the next test accepts as nothing on file.
  it('shows no step of an application that lacks a section', async () => {
    visit = await visitLending(host.answers('lending.loadApplicationForm', { loanInfo: {} }), 'application');
    expect(visit.state).toBe('error');
  });

  it('begins with empty fields where the host has nothing on file', async () => {
    await open('address.currentAddress', { addressInfo: null, emailInfo: null });
    expect([visit.state, visit.field('City').value]).toEqual(['application.address.currentAddress', '']);
  });

  // Opened directly, the confirmation has no application behind it, so the visit must end at
  // router, where the stage is asked for.
  it('asks for the stage when a step is opened by its address', async () => {
    visit = await visitLending(host, 'application.confirmation');
    expect(visit.state).toBe('router');
  });
});

describe('the personal step', () => {
  const INFO = 'Lending.Application.Form.Personal.Info';
  // These settings make the tax questions appear: they switch them on and supply the options and
  // the labels by which the test finds the fields.
  const US_TAX = {
    [`${INFO}.FATCA.Enabled`]: 'TRUE',
    [`${INFO}.Us.Tax.Residency.Id.Type.Options`]: 'SSN,ITIN',
    [`${INFO}.Us.Tax.Residency.Id.Type.ITIN.Label`]: 'ITIN',
    [`${INFO}.Tax.Residency.Tax.Id.US.Question.Label`]: 'US?',
    [`${INFO}.Tax.Residency.Tax.Id.Type.Label`]: 'Type',
    [`${INFO}.Tax.Residency.Tax.Id.Number.Label`]: 'Number',
    'Lending.Public.Account.Open.Questions.usCitizen.Options': 'true,false',
    'Lending.Public.Account.Open.Questions.usCitizen.false.Label': 'No',
  };

  // The limit is 19 years to the day: born on 2007-12-19 the member turns 19 on the test's today,
  // born a day later is one day short. A missing date and one that can't be read both count as not
  // given. No field is touched first, so the message must show on opening.
  it.each([
    ['2007-12-19', []],
    ['2007-12-20', [expect.stringContaining('You must be 19 or over')]],
    [null, [expect.stringContaining('Date of birth is required')]],
    ['soon', [expect.stringContaining('Date of birth is required')]],
  ])('says at once what is wrong with the date of birth %s', async (dateOfBirth, problems) => {
    await open('personal', { personalInfo: { ...PERSON, dateOfBirth } });
    expect(visit.problems).toEqual(problems);
    expect(visit.button('Next').disabled).toBe(problems.length > 0);
  });

  // The first number has nine digits. The second has ten characters but eight digits, so counting
  // characters would let it pass.
  it.each(['250555014', '250-555-01'])('does not go on with the phone number %s', async (number) => {
    await open('personal', { personalInfo: { ...PERSON, primaryPhoneNumber: number } });
    expect(visit.button('Next').disabled).toBe(true);
  });

  it('empties a tax number with its type, and sends what a "No" has hidden', async () => {
    // The number 123456789 is valid for SSN and is refused for ITIN, which shows that the rule
    // follows the type. After the answer No the same number no longer blocks Next, since its field
    // is hidden, but it is still part of the request.
    const personalInfo = { ...PERSON, usCitizen: true, usTaxIdType: 'SSN', usTaxIdNumber: '123456789' };
    await open('personal', { personalInfo }, US_TAX);
    expect(visit.button('Next').disabled).toBe(false);
    await visit.choose('Type', 'ITIN');
    expect(visit.field('Number').value).toBe('');
    await visit.enter('Number', '123456789');
    expect(visit.button('Next').disabled).toBe(true);

    await visit.choose('US?', 'No');
    await visit.tap('Next');
    expect(visit.sent('savePersonalInfo')).toEqual([{ ...personalInfo, usCitizen: false, usTaxIdType: 'ITIN' }]);
  });
});

describe('the address steps', () => {
  // Two full years at the address are enough: a start on 2024-12-19 skips the previous address,
  // one on 2024-12-20 is a day short and asks for it. Today is still a valid start, while tomorrow
  // keeps the member on the step.
  it.each([
    ['2024-12-19', 'employment.currentEmployment'],
    ['2024-12-20', 'address.previousAddress'],
    ['2026-12-19', 'address.previousAddress'],
    ['2026-12-20', 'address.currentAddress'],
  ])('leads a member who came on %s to %s', async (day, step) => {
    await open('address.currentAddress');
    await pick('Date You Started', day);
    await visit.tap('Next');
    expect(visit.state).toBe(`application.${step}`);
  });

  it('opens the form for an address that cannot stand, and leaves it open once it can', async () => {
    // The space in the postal code makes the address invalid, so the fields must be open for the
    // member to correct it. On the return they must still be there, although the address is now
    // valid.
    await open('address.currentAddress', { addressInfo: { currentAddress: { ...HOME, postalCode: 'V1L 4E5' } } });
    expect(visit.button('Next').disabled).toBe(true);
    await visit.enter('Postal Code', 'v1l4e5');
    await visit.tap('Next');
    await goTo('address.currentAddress');
    expect(visit.field('Postal Code').value).toBe('v1l4e5');
    await visit.tap('Next');
    // This is the second request. It carries the id 70 and the parsed address from the answer to
    // the first, in place of the 7 and 4 Elm on file, and the start as a date instead of a number.
    const saved = { postalCode: 'v1l4e5', hostId: 70, parsedAddress: '4 Elm St', dateSince: new Date(LONG_AGO) };
    expect(visit.sent('saveAddressInfo')[1]).toEqual({
      currentAddress: { ...HOME, ...saved },
    });
  });

  // Whatever previous address the host gave, the one on file takes its place. In the third row the
  // old unit number 9 must become null, or it would end up on the wrong address, while the unknown
  // field ofHost stays.
  it.each([
    ['none', undefined, ADDRESS],
    ['an empty one', {}, ADDRESS],
    ['one with a few fields', { unitNumber: '9', ofHost: 1 }, { ...ADDRESS, unitNumber: null, ofHost: 1 }],
  ])('after a move sends the address on file as the previous one, when the host gave %s', async (_, given, sent) => {
    await open('address.modal', { addressInfo: { currentAddress: HOME, previousAddress: given } });
    // Two presses in a row: the first moves the address on file to the previous one and empties
    // the current one. Were the second to do the same again, the emptied address would replace the
    // real one.
    visit.button('Enter New Address').click();
    await visit.tap('Enter New Address');
    await visit.choose('Do you live', 'Yes');
    await visit.enter('City', 'Kaslo');
    await visit.choose('Province', 'BC');
    await visit.enter('Postal Code', 'V0G1M0');
    await visit.choose('Country', 'Canada');
    await visit.choose('Housing', 'Own');
    await visit.enter('Your Monthly', '0');
    await pick('Date You Started', '2026-11-01');
    await visit.tap('Next');

    // The new address has no id, since the host doesn't know it yet; the 7 goes with the previous
    // address. A housing cost of 0 is a valid answer and is sent as a number, not as an empty
    // field.
    const moved = { hostId: null, streetName: null, city: 'Kaslo', housingCost: 0, dateSince: new Date(2026, 10, 1) };
    expect(visit.sent('saveAddressInfo')).toEqual([
      {
        currentAddress: expect.objectContaining(moved) as unknown,
        previousAddress: expect.objectContaining(sent) as unknown,
      },
    ]);
  });

  // The same rule as for the double press, but with the step left and opened again in between, so
  // a guard against quick taps would not be enough.
  it('keeps the address on file as the previous one, though the member says once more to have moved', async () => {
    await open('address.modal', { addressInfo: { currentAddress: HOME } });
    await visit.tap('Enter New Address');
    await goTo('address.modal');
    await visit.tap('Enter New Address');
    await goTo('address.previousAddress');
    expect(visit.field('Street Name').value).toBe('Elm');
  });

  // The move was never saved. Leaving for router and coming back must drop it and show the host's
  // address.
  it('shows the address on file again in a new visit', async () => {
    await open('address.modal');
    await visit.tap('Enter New Address');
    await visit.go('router');
    await visit.go('application');
    await goTo('address.currentAddress');
    expect(visit.text).toContain('Address we have on file for you:');
  });

  it('clears the rural details only when the answer changes to no', async () => {
    await open('address.previousAddress', {
      addressInfo: { currentAddress: HOME, previousAddress: { ...ADDRESS, deliveryNumber: '12' } },
    });
    // The record says not rural and still has a delivery number. Answering Yes must keep that 12;
    // answering No clears it, so a second Yes finds the field empty. The emptied street name is a
    // problem for a No and none for a Yes.
    await visit.choose('Was this', 'Yes');
    expect(visit.field('Delivery Number').value).toBe('12');
    await visit.enter('Street Name', '');
    await visit.choose('Was this', 'No');
    expect(visit.problems).toEqual(['Please enter your previous address street name.']);
    await visit.choose('Was this', 'Yes');
    expect([visit.field('Delivery Number').value, visit.problems]).toEqual(['', []]);
  });
});

describe('the employment steps', () => {
  it('drops the employer and the previous employment for a special type', async () => {
    // A job that starts now would normally call for a previous one. The special type must override
    // that, so the save leads straight to contact.
    const currentEmployment = { ...JOB, employmentSince: NOW.getTime() };
    await open('employment.currentEmployment', {
      employmentInfo: { currentEmployment, previousEmployment: FORMER_JOB },
    });
    await visit.tap('Update Employment Info');
    await visit.choose('Employment Type', 'Retired');
    await visit.tap('Next');

    // Emptied fields are sent as null, not left out, so the expected records are built with each
    // key present. The current job keeps its id and income and takes the type as its employer
    // name; its occupation code is the text undefined, not a missing value. The previous job loses
    // its id too.
    const emptied = (record: object) => Object.fromEntries(Object.keys(record).map((field) => [field, null]));
    const kept = { hostId: 8, annualIncome: 50_000 };
    const retired = { employmentType: 'retired', employerName: 'retired', occupationCode: 'undefined' };
    expect(visit.sent('saveEmploymentInfo')).toEqual([
      { currentEmployment: { ...emptied(JOB), ...kept, ...retired }, previousEmployment: emptied(FORMER_JOB) },
    ]);
    expect(visit.state).toBe('application.contact');
  });

  // The host gives the start as a number of milliseconds. It must go out as a date even when the
  // picker was never opened.
  it('hands over the start of the job as a date, also one that the member has left as it was', async () => {
    await open('employment.currentEmployment');
    await visit.tap('Next');
    expect(visit.sent('saveEmploymentInfo')).toEqual([
      { currentEmployment: { ...JOB, employmentSince: new Date(LONG_AGO) } },
    ]);
  });

  // The start is one day short of two years, so the previous job is asked for. Student is a
  // special type, which is why no employer has to be entered before Next.
  it('asks for what came before a recent job, then for the e-mail address that is not on file', async () => {
    await open('employment.currentEmployment', { emailInfo: {} });
    await pick('Date You Started', '2024-12-20');
    await visit.tap('Next');
    await visit.choose('Employment Type', 'Student');
    await visit.tap('Next');
    expect(visit.sent('saveEmploymentInfo')).toMatchObject([{ previousEmployment: { employerName: 'student' } }]);
    expect(visit.state).toBe('application.emailcreatenew');
  });

  // An empty job title opens the fields at once, without the tap on Update Employment Info that a
  // complete record needs. An income of 0 is refused, unlike a housing cost of 0.
  it('opens on the full form when the record has a gap, and refuses an income of 0', async () => {
    await open('employment.currentEmployment', { employmentInfo: { currentEmployment: { ...JOB, jobTitle: '' } } });
    await visit.enter('Job Title', 'Potter');
    await visit.enter('Your Annual Income', '0');
    expect(visit.problems).toEqual([expect.stringContaining('Please contact us to discuss your options')]);
  });
});

describe('the e-mail steps', () => {
  const enterAddress = (text: string) => visit.enter('Please enter your new email', text);
  const enterCode = (text: string) => visit.enter('Please enter the 4-digit code', text);

  // The typed address must not leak into the section. After a refused code, contact still shows
  // the one on file and sends the whole section back, with ofHost.
  it('never saves an address whose code was wrong', async () => {
    await open('emailupdate');
    await enterAddress('anm@x.ca');
    await visit.tap('Next');
    await enterCode('42');
    await visit.tap('Validate');
    await goTo('contact');
    expect(visit.text).toContain('ann@x.ca');
    await visit.tap('Next');
    expect(visit.sent('saveEmailInfo')).toEqual([ON_FILE.emailInfo]);
  });

  // The address is typed but never validated, and contact is not reached. The step shown instead
  // depends on the file: emailupdate where there is an address, emailcreatenew where it is null.
  it.each([
    ['ann@x.ca', 'a@', 'emailupdate'],
    ['ann@X.ca', 'anm@x.ca', 'emailupdate'],
    [null, 'anm@x.ca', 'emailcreatenew'],
  ])('with %s on file and "%s" typed, the way back leads to %s', async (emailAddress, typed, step) => {
    await open('emailupdate', { emailInfo: { emailAddress } });
    await enterAddress(typed);
    await goTo('contact');
    expect(visit.state).toBe(`application.${step}`);
  });

  it('takes the new address once its code is accepted, without saving it again', async () => {
    await open('emailupdate');
    await enterAddress('new@x.ca');
    await visit.tap('Next');
    await enterCode('42');
    await visit.tap('Validate');
    expect(visit.text).toContain('The code you entered is incorrect.');
    // Focus on the field must clear both the refused code and its message, so that the member
    // starts from an empty field.
    visit.field('Please enter the 4-digit').dispatchEvent(new Event('focus'));
    await visit.wait();
    expect([visit.field('Please enter the 4-digit').value, visit.all('.why')]).toEqual(['', []]);

    await enterCode('0042');
    await visit.tap('Validate');
    // Asking for a new code ends the acceptance of the last one: Validate is disabled again and a
    // code has to be entered once more before Next.
    await visit.tap('request a new code');
    expect(visit.button('Validate').disabled).toBe(true);
    await enterCode('0042');
    await visit.tap('Validate');
    await visit.tap('Next');
    // No saveEmailInfo is expected, although Next on the contact step sends one: the accepted code
    // has already settled the address.
    expect([visit.state, visit.sent('saveEmailInfo')]).toEqual(['application.confirmation', []]);
    await goTo('contact');
    expect(visit.text).toContain('new@x.ca');
  });
});

describe('the confirmation', () => {
  // Ticks the boxes one by one and checks before each click that Submit is still disabled, so a
  // consent that wasn't required would fail the test.
  async function consentAndSubmit(): Promise<void> {
    for (const consent of visit.all('[type=checkbox]')) {
      expect(visit.button('Submit').disabled).toBe(true);
      consent.click();
      await visit.wait();
    }
    await visit.tap('Submit');
  }

  it('shows choices by their labels, and no employer for a member who has none', async () => {
    const rows = () => visit.all('nuv-row').map(({ textContent }) => textContent.trim());
    await open('confirmation', { personalInfo: { ...PERSON, pep: false } });
    const shown = [
      'Foreign Pep: No',
      'HIO:',
      'Street Address: 4 Elm',
      'Housing Situation: Rent',
      'Employer Name: Clinic',
    ];
    expect(rows()).toEqual(expect.arrayContaining(shown));

    // The last review button belongs to the employment section. The type is changed there without
    // a save, so the rows must be built from the wizard's own data, not from what was loaded.
    visit.all('nuv-review button').at(-1)?.click();
    await visit.wait();
    await visit.tap('Update Employment Info');
    await visit.choose('Employment Type', 'Retired');
    await goTo('confirmation');
    expect(rows().slice(-2)).toEqual(['Employment Type: Retired', 'Your Annual Income (before tax): 50000']);
  });

  it('lists the host’s objections as plain text, and lets the member submit again', async () => {
    // A refusal with status 400 and a list of texts is shown on the screen itself. The tags must
    // appear as characters, and the consents must still be ticked for the second Submit.
    host.refuses('lending.submitApplicationForm', 400, ['Too <b>much</b>', 'Too soon']);
    await open('confirmation');
    await consentAndSubmit();
    expect(visit.problems).toEqual(['Too <b>much</b>', 'Too soon']);

    host.answers('lending.submitApplicationForm', { status: 'pending-pre-approval' });
    await visit.tap('Submit');
    expect(visit.sent('submitApplicationForm')).toEqual([{ creditConsent: true }, { creditConsent: true }]);
    expect(visit.state).toBe('offer');
  });

  // Both halves of that condition count: a 500 with a list and a 400 without one end on the error
  // screen.
  it.each([
    [500, ['Down']],
    [400, {}],
  ])('ends on the error screen after a failure %i with %j', async (status, body) => {
    host.refuses('lending.submitApplicationForm', status, body);
    await open('confirmation');
    await consentAndSubmit();
    expect(visit.state).toBe('error');
  });

  it('links to the host’s policies, and runs nothing of the host’s markup', async () => {
    // The bold tag in the host's text must survive, as the list of b elements shows, while the
    // onerror attribute must be gone from the page.
    const summary = { 'Lending.Application.Form.Summary.Consent.Credit.Text': '<b>Yes</b><img onerror="steal()">' };
    await open('confirmation', {}, summary);
    expect(visit.all('a').map((link) => link.getAttribute('href'))).toEqual([
      'https://host.example/AboutUs/OnlinePolicies/PrivacyPolicy/',
      'https://host.example/AboutUs/OnlinePolicies/Disclaimer/',
    ]);
    expect(visit.all('b').map(({ textContent }) => textContent)).toEqual(['Debt Consolidation', '5000', '36', 'Yes']);
    expect(visit.all('[onerror]')).toEqual([]);
  });
});
