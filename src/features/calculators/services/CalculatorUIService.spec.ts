/*
 * Checks two things around the calculator screens: how the errors of a check are assigned to
 * fields, and which mortgage products are offered for choice. The first part calls a plain
 * function. The second replaces the list picker with a mock and reads the list it was given.
 */
import { TestBed } from '@angular/core/testing';
import { ListToPick } from '@core/directives/pickList';
import { ListPicker } from '@core/services/listPicker';
import { CalculatorUIService } from './CalculatorUIService';
import { RatesGroup } from './RatesGroup';
import { refusedFields } from './refusedFields';

const fine = { value: 1 };
const flagged = { value: 1, hasError: true };

describe('the fields that a check refuses', () => {
  // Errors that name fields win over flags. Otherwise messages are paired with flagged fields in
  // order, which works only when the counts agree: one message for two fields leaves both without
  // text.
  it.each([
    [
      'are those that the errors name, whatever else is flagged',
      { years: flagged, errAry: [{ field: 'age', message: 'Too old' }] },
      [{ field: 'age', message: 'Too old' }],
    ],
    [
      'are else the flagged ones, each with its message',
      { age: flagged, years: fine, rate: flagged, errAry: [{ message: 'Too old' }, { message: 'Too high' }] },
      [
        { field: 'age', message: 'Too old' },
        { field: 'rate', message: 'Too high' },
      ],
    ],
    [
      'are only marked where one error concerns two',
      { age: flagged, start: flagged, errAry: [{ message: 'Too soon' }] },
      [{ field: 'age' }, { field: 'start' }],
    ],
  ])('%s', (_, request, marks) => {
    expect(refusedFields(request)).toEqual(marks);
  });
});

it('offers the mortgages that are meant for the calculators, under every heading that has products', async () => {
  const pick = vi.fn<(list: ListToPick<unknown>) => Promise<undefined>>();
  TestBed.configureTestingModule({ providers: [{ provide: ListPicker, useValue: { pick } }] });
  // Each flag makes one product whose id is the flag as text, so the expected items show which
  // flags passed.
  const group = (name: string, ...flags: (boolean | undefined)[]) => {
    const products = flags.map((flag) => ({ id: String(flag), name, includeInCalculators: flag }));
    return new RatesGroup({ id: name, name, effectiveDate: '', products });
  };

  // An undefined flag does not count as meant for the calculators. 'Empty' disappears because it
  // has no products, while 'Bridge' keeps its heading although its only product is left out.
  const groups = [group('Closed', true, undefined), group('Empty'), group('Bridge', false)];
  await TestBed.inject(CalculatorUIService).selectMortgageProduct(groups);
  const closed = { heading: 'Closed', items: [{ id: 'true' }] };
  expect(pick.mock.calls[0][0].items).toMatchObject({ groups: [closed, { heading: 'Bridge', items: [] }] });
});
