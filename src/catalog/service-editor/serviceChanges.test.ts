// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { toScheduleDays } from '#src/catalog/resources/resourceFormValues.ts';
import { USUAL_RANGE } from '#src/catalog/resources/resourceTimes.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { blankService, newVariant, type ServiceValues, validateService } from './serviceForm.ts';

const cut = { ...newVariant(), id: '1', name: 'Short hair', price: '38' };
const long = { ...newVariant(), id: '2', name: 'Long hair', price: '52' };
/**
 * The same variant as `long`, but with the kind of id that `newVariant` gives before the first
 * save.
 */
const added = { ...long, id: 'new-1' };
const slow = { timeSegments: [{ ...cut.timeSegments[0]!, durationInSeconds: 5400 }] };

const blank = blankService({ serviceGroupId: '5', locationIds: ['7'], employeeIds: ['9'] });
/**
 * These are the form's values, not the input for saving as in the tests of `followStored`:
 * `joinChanges` works on what the form holds.
 */
const service = (more: Partial<ServiceValues> = {}): ServiceValues => ({
  ...blank,
  name: 'Cut',
  pricingLevels: [cut],
  ...more,
});
/**
 * The common starting point; both sides of each case in the table differ from it.
 */
const before = service();

const patchTest = { id: '1', detached: false };
const consent = { id: '2', detached: false };
const on = (...days: number[]) => ({
  serviceAvailability: toScheduleDays((_, day) => (days.includes(day) ? [USUAL_RANGE] : [])),
});

// Each row has a title, the changes here, the stored changes and the expected result, all laid
// over `service()`. Additions from here come before those from the other side, so members 10 and
// 11 end up in that order, while `followStored` puts the stored ones first. Member 9 goes because
// the other side took it away. No row may report a clash.
test.each<[string, Partial<ServiceValues>, Partial<ServiceValues>, Partial<ServiceValues>]>([
  [
    'a description here, a price there',
    { description: 'With a wash' },
    { pricingLevels: [{ ...cut, price: '40' }] },
    { description: 'With a wash', pricingLevels: [{ ...cut, price: '40' }] },
  ],
  [
    'a price here, a length there',
    { pricingLevels: [{ ...cut, price: '40' }] },
    { pricingLevels: [{ ...cut, ...slow }] },
    { pricingLevels: [{ ...cut, ...slow, price: '40' }] },
  ],
  [
    'a variant on each side',
    { pricingLevels: [cut, added] },
    { pricingLevels: [cut, { ...long, name: 'Fringe' }] },
    { pricingLevels: [cut, added, { ...long, name: 'Fringe' }] },
  ],
  [
    'a team member, a location and a tax on each side',
    { employeeIds: ['9', '10'], locationIds: ['8'], taxRates: { at7: '1' } },
    { employeeIds: ['11'], locationIds: ['7', '6'], taxRates: { at6: '2' } },
    { employeeIds: ['10', '11'], locationIds: ['8', '6'], taxRates: { at7: '1', at6: '2' } },
  ],
  [
    'a form on each side',
    { formAttachments: [patchTest] },
    { formAttachments: [consent] },
    { formAttachments: [patchTest, consent] },
  ],
])('%s', (_, mine, stored, joined) =>
  expect(joinChanges({ before, mine: service(mine), stored: service(stored) })).toEqual({
    joined: service(joined),
    clashes: [],
  }),
);

test('a variant whose save was answered too late is there once', () => {
  // `mine` is passed as `sent` too: it went out to be saved, but its answer hasn't reached the
  // form.
  const mine = service({ pricingLevels: [cut, added] });
  // The stored copy of `added` has its final id '2' and its price as '52.00'. The join has to
  // recognise it in spite of both, and to end with the stored variant instead of two alike.
  const stored = service({ pricingLevels: [cut, { ...long, price: '52.00' }] });
  expect(joinChanges({ before, sent: [mine], mine, stored }).joined).toEqual(stored);
});

test('each day follows by itself, and a service can’t lose its last day or location to two people', () => {
  // Unlike the table, each call here sets its own starting point, since taking something away
  // needs more than the defaults.
  const join = (
    start: Partial<ServiceValues>,
    mine: Partial<ServiceValues>,
    stored: Partial<ServiceValues>,
  ) => joinChanges({ before: service(start), mine: service(mine), stored: service(stored) }).joined;
  // Day 3 was added here and day 1 removed there, so days 2 and 3 remain.
  expect(join(on(1, 2), on(1, 2, 3), on(2))).toEqual(service(on(2, 3)));
  // Each side takes a different day away and none is left. The join lets that happen, and it's
  // `validateService` that must then answer with an error.
  expect(validateService(join(on(1, 2), on(1), on(2))).serviceAvailability).toBeTruthy();
  const at = (...locationIds: string[]) => ({ locationIds });
  // The same for locations: 8 is removed here and 7 there, and the empty list has to fail
  // validation.
  expect(validateService(join(at('7', '8'), at('7'), at('8'))).locationIds).toBeTruthy();
});
