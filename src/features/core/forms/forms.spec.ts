/*
 * Exercises the form helpers together on one loan screen. An entry travels from a DOM event
 * through a control into the record, and a new record travels back through effects, so most tests
 * wait for the fixture to settle before they look at the page. Each test starts from a freshly
 * rendered screen on which only the amount is filled in; fillIn supplies the rest that the rules
 * ask for.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { displayLocale } from '@common/displayLocale';
import { Properties } from '@common/properties';
import { Screen } from '@navigation/screen';
import { Rendered, rendered } from '@testing/rendered';
import {
  FORM,
  Problem,
  complaints,
  editing,
  max,
  min,
  problems,
  required,
  sectionOf,
  ticked,
  when,
  whileShown,
} from '.';

/**
 * The optional fields start out absent, which a control shows as null. hostId gets no control, so
 * the tests can tell whether it survives the editing of the others.
 */
interface Loan {
  amount: number | null;
  term?: number;
  isShared?: boolean;
  partner?: string;
  street?: string;
  isRural?: boolean;
  consent?: boolean;
  hostId: string;
}

@Component({
  imports: [FORM],
  template: `<div class="content">
    <form [formGroup]="form" [problems]="problems()">
      <nuv-problems heading="Mind" />
      <nuv-field label="Amount">
        <input id="amount" formControlName="amount" nuvNumber="wholeDollars" />
        <input nuvSlider="amount" min="500" max="30000" />
      </nuv-field>
      <nuv-field label="Term"><nuv-select formControlName="term" [options]="terms" /></nuv-field>
      <nuv-field label="Shared"><nuv-segments formControlName="isShared" [options]="answers" /></nuv-field>
      @if (loan().isShared) {
        <nuv-field label="Partner"><input id="partner" formControlName="partner" /></nuv-field>
      }
      <zq-m-toggle formControlName="isRural">Rural</zq-m-toggle>
      <nuv-field label="Street"><input id="street" formControlName="street" /></nuv-field>
      <zq-m-rfm-checkbox formControlName="consent">I agree</zq-m-rfm-checkbox>
      <button [disabled]="!form.isValid()">Next</button>
    </form>
  </div>`,
})
class LoanScreen {
  /**
   * The loan is a section of a larger record, so every entry also has to pass through sectionOf to
   * arrive here.
   */
  readonly application = signal<{ loan: Loan }>({ loan: { amount: 7000, hostId: 'h1' } });
  readonly loan = sectionOf(this.application, 'loan');
  readonly terms = [12, 24].map((value) => ({ value, label: `${value} months` }));
  readonly answers = [true, false].map((value) => ({ value, label: value ? 'Yes' : 'No' }));

  /**
   * Has to follow the loan, whose values the controls take over at once. It also has to run during
   * construction, since it sets up effects and subscriptions that end with the screen.
   */
  readonly form = editing(this.loan, {
    amount: [required, min(500), max(30000)],
    term: [required],
    isShared: [required],
    partner: [whileShown(required)],
    isRural: [],
    street: [when(() => !this.loan().isRural, required)],
    consent: [ticked],
  });
  /**
   * The order of the keys is the order of the messages: street comes before amount here, though
   * the page shows them the other way round.
   */
  readonly problems = problems(this.form, {
    street: 'street',
    amount: { required: 'no amount', min: 'range', max: 'range' },
    partner: 'partner',
  });
}

let view: Rendered<LoanScreen>;
let screen: LoanScreen;
const box = (selector: string) => view.find<HTMLInputElement>(selector);
const canGoOn = () => !box('button').disabled;

async function enter(selector: string, value: string, ...events: string[]): Promise<void> {
  // The input event brings the text into the control and blur marks the field as left. A test that
  // passes only one of them can look at the state in between.
  box(selector).value = value;
  for (const event of events.length ? events : ['input', 'blur']) box(selector).dispatchEvent(new Event(event));
  await view.fixture.whenStable();
}

async function fillIn(): Promise<void> {
  // The option's value is its position in the list, so "1" chooses 24 months.
  await enter('select', '1', 'change');
  // The last answer is No, which keeps the partner field, and with it its rule, off the page.
  await view.tap('.choices label:last-child input');
  await enter('#street', 'Elm');
  await view.tap('.check input');
}

beforeEach(async () => {
  const TextProperties = new Properties({ street: 'street!', range: 'range!' });
  TestBed.configureTestingModule({ providers: [{ provide: Screen, useValue: { values: { TextProperties } } }] });
  view = await rendered(LoanScreen);
  screen = view.fixture.componentInstance;
});

it('writes entries into the record with their types, and leaves the rest of it alone', async () => {
  expect(canGoOn()).toBe(false);
  await fillIn();
  const loan = { amount: 7000, term: 24, isShared: false, street: 'Elm', consent: true, hostId: 'h1' };
  // The strict comparison also fails on a key that holds undefined, so the fields nobody entered
  // must not have been written at all.
  expect(screen.application()).toStrictEqual({ loan });
  expect(canGoOn()).toBe(true);
  await view.tap('.check input');
  expect(canGoOn()).toBe(false);
});

it('shows a record that arrives later', async () => {
  await fillIn();
  screen.application.set({ loan: { amount: 900, term: 12, isShared: true, hostId: 'h2' } });
  await view.fixture.whenStable();
  expect([box('#amount').value, box('select').value, box('#street').value]).toEqual(['900', '0', '']);
  expect(
    view
      .texts('.choices label')
      .filter((_, i) => view.page.querySelectorAll<HTMLInputElement>('.choices input')[i].checked),
  ).toEqual(['Yes']);
  // Showing a record must write nothing back. The street's control went from "Elm" to null, but
  // null counts as equal to the absent field, so no street key appears.
  expect(screen.loan()).toStrictEqual({ amount: 900, term: 12, isShared: true, hostId: 'h2' });
});

it('does not bring a former value back when a control is disabled', () => {
  screen.loan.set({ ...screen.loan(), amount: null });
  // No effect has run since the record changed, so the control still holds 7000 and tells it again
  // on being disabled. That repeated value must not overwrite the null.
  screen.form.controls.amount.disable();
  expect(screen.loan().amount).toBeNull();
});

it('keeps the form still until a press has ended', async () => {
  // A message that appeared between press and release could push the button away from under the
  // pointer, so the blur that falls in between must show nothing yet.
  view.find('.check').dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
  await enter('#street', '', 'blur');
  expect(view.texts('.box li, .why')).toEqual([]);
  document.dispatchEvent(new MouseEvent('mouseup'));
  await view.fixture.whenStable();
  expect(view.texts('.box li, .why')).toEqual(['street!', 'street!']);
});

it('says what is wrong once a field is left: above in the order given, and at the field', async () => {
  await enter('#amount', '30001', 'input');
  // 30001 already breaks the upper limit of 30000, but the field has not been left.
  expect(view.texts('.box li')).toEqual([]);
  await enter('#amount', '30001');
  await enter('#street', '', 'blur');
  expect(view.texts('.box li')).toEqual(['street!', 'range!']);
  expect(box('#amount').getAttribute('aria-invalid')).toBe('true');
  expect(view.texts(`#${box('#amount').getAttribute('aria-describedby')}`)).toEqual(['range!']);
  expect(view.texts('label[for=amount]')).toEqual(['Amount']);
  // 600 lies within 500 to 30000, so the message goes with the input itself and needs no second
  // blur.
  await enter('#amount', '600', 'input');
  expect(view.texts('.box li')).toEqual(['street!']);
});

it.each([
  ['en-us', '7 000,50 $', 'Please write the number like this: 1234'],
  ['fr-ca', '$7,000.50', 'Please write the number like this: 1234'],
] as const)('in %s, tells beside "%s" how to write a number, and nothing else', async (language, typed, said) => {
  displayLocale.set(language);
  view.find('button').dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
  await enter('#amount', typed);
  expect(view.texts('.why')).toEqual([]);
  document.dispatchEvent(new MouseEvent('mouseup'));
  await view.fixture.whenStable();
  // Exactly one text across both places: the hint is not repeated, and the amount's own messages
  // stay silent.
  expect(view.texts('.box li, .why')).toEqual([said]);
  displayLocale.set('en-us');
});

it('applies a rule only while its control shows, or its condition holds', async () => {
  await fillIn();
  // Yes brings the partner field onto the page, and only then does its required rule count. No
  // takes both away again.
  await view.tap('.choices label:first-child input');
  expect(canGoOn()).toBe(false);
  await view.tap('.choices label:last-child input');
  expect(canGoOn()).toBe(true);
  // A lone space does not satisfy the required rule.
  await enter('#street', ' ');
  expect(canGoOn()).toBe(false);
  // The switch makes the loan rural, which ends the street's condition. The street itself is
  // unchanged, so this passes only because each control is judged again whenever the record
  // changes.
  await view.tap('[role=switch]');
  expect([canGoOn(), view.texts('.box li')]).toEqual([true, []]);
});

it('keeps a slider and its box together', async () => {
  await enter('[type=range]', '1500', 'input');
  // The record receives the number 1500, although the slider's own value is a string.
  expect([box('#amount').value, screen.loan().amount]).toEqual(['1500', 1500]);
  await enter('#amount', '2500');
  expect(box('[type=range]').value).toBe('2500');
});

it('reveals every problem and scrolls up when a check fails', async () => {
  const scrollTo = (view.find('.content').scrollTo = vi.fn());
  expect(screen.form.check()).toBe(false);
  await view.fixture.whenStable();
  // Amount is valid at 7000 and Partner is not on the page. The unticked consent is wrong too, but
  // it stands outside any nuv-field and so has no label to list.
  expect(view.texts('.has-error > label')).toEqual(['Term', 'Shared', 'Street']);
  expect(scrollTo).toHaveBeenCalledWith(expect.objectContaining({ top: 0 }));
});

it('can speak from the first keystroke, and never of a field that is unchanged', async () => {
  const settings = { once: 'changed', texts: new Properties({ range: 'Out of range' }) } as const;
  // With this setting a message need not wait for the field to be left. The texts given here are
  // used in place of the screen's, so "range" reads "Out of range".
  const atOnce = problems(screen.form, { amount: 'range' }, settings);
  await enter('#street', '', 'blur');
  await enter('#amount', '4', 'input');
  expect(atOnce()).toEqual([{ field: 'amount', message: 'Out of range' }]);
});

it('shows the marks of an engine until the member changes the field', async () => {
  const tooHigh: Problem = { field: 'amount', message: 'Too high' };
  // A mark is either a problem with a message or a bare field name. A name without a control and
  // an undefined entry must be passed over.
  screen.form.errorMarks.add([tooHigh, 'term', 'unknown', undefined]);
  screen.form.warningMarks.add(['street']);
  await view.fixture.whenStable();
  expect([view.texts('.has-error > label'), view.texts('.why')]).toEqual([['Amount', 'Term'], ['Too high']]);
  await enter('#amount', '600');
  expect(view.texts('.has-error > label')).toEqual(['Term']);
  screen.form.errorMarks.clear(['term']);
  // A change hides the amount's mark without removing it, so the mark returns once the control
  // counts as unchanged. The term's mark was cleared and stays away.
  screen.form.markAsPristine();
  await view.fixture.whenStable();
  expect([view.texts('.has-error > label'), view.texts('.has-warning > label')]).toEqual([['Amount'], ['Street']]);
});

it('drops what was found wrong with a field once the member changes it, and keeps the rest', () => {
  const entries = signal({ amount: NaN, memo: '' });
  const found = complaints(entries);
  const [ofAmount, ofMemo, ofHost] = [{ field: 'amount' }, { field: 'memo' }, { message: 'Not now.' }];
  found.set([ofAmount, ofMemo, ofHost]);
  // Only the memo differs now. The amount is still NaN, which Object.is takes as equal to itself;
  // with === its complaint would be lost here.
  entries.set({ ...entries(), memo: 'Rent' });
  expect(found()).toEqual([ofAmount, ofHost]);
  // The memo is back at its first value, but its complaint does not return, because each change
  // filters what was left by the one before. The complaint without a field outlasts every change.
  entries.set({ amount: 5, memo: '' });
  expect(found()).toEqual([ofHost]);
});

it('without messages marks a field for an entry that does not fit, and not for none', async () => {
  @Component({
    imports: [FORM],
    template: `<form [formGroup]="form">
      <nuv-field label="Rate"><input formControlName="rate" nuvNumber="wholeNumber" /></nuv-field>
    </form>`,
  })
  class Plain {
    readonly form = editing(signal<{ rate?: number }>({}), { rate: [required, max(20)] });
  }
  view.fixture.destroy();
  const plain = await rendered(Plain);
  const leaveWith = async (entry: string) => {
    const field = plain.find<HTMLInputElement>('input');
    field.value = entry;
    for (const event of ['input', 'blur']) field.dispatchEvent(new Event(event));
    await plain.fixture.whenStable();
    return field.getAttribute('aria-invalid');
  };
  // The empty entry breaks the required rule and is still not marked, while 21 exceeds the maximum
  // of 20 and is.
  expect([await leaveWith(''), await leaveWith('21')]).toEqual(['false', 'true']);
});
