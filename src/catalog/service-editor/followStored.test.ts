/*
 * Checks how `followStored` merges three states of a service: what is edited here, what the edit
 * started from and what somebody else has stored since. The fixtures are written as form values
 * and go through `toServiceInput`, so the merge is tested on the shape that is saved. Cases in the
 * table all start from a service with the one variant `cut`; the tests below it choose their own
 * starting point.
 */
import { expect, test } from 'vitest';
import { toScheduleDays } from '#src/catalog/resources/resourceFormValues.ts';
import { USUAL_RANGE } from '#src/catalog/resources/resourceTimes.ts';
import { followStored } from './followStored.ts';
import { blankService, newVariant, toServiceInput } from './serviceForm.ts';

/**
 * Fixed ids replace the generated ones, so `cut` and `long` pass for stored variants, while
 * 'new-1' in the cases marks one that was added here.
 */
const cut = { ...newVariant(), id: '1', name: 'Short hair', price: '38' };
const long = { ...newVariant(), id: '2', name: 'Long hair', price: '52' };
const free = { price: '0', priceType: 'FREE' } as const;
/**
 * Changes only the length, from the 3600 seconds of a new variant to 5400, and keeps the rest of
 * the segment.
 */
const slow = { timeSegments: [{ ...cut.timeSegments[0]!, durationInSeconds: 5400 }] };

const blank = blankService({ serviceGroupId: '5', locationIds: ['7'], employeeIds: ['9'] });
const service = (pricingLevels: readonly (typeof cut)[], more: Partial<typeof blank> = {}) =>
  toServiceInput({ ...blank, name: 'Cut', pricingLevels, ...more });

const patchTest = { id: '1', detached: false };
const consent = { id: '2', detached: false };
/**
 * `toServiceInput` drops the requirement's own id, so the location is what the merge can group by.
 * Two equal entries for location 7 must both survive.
 */
const chairAt7 = { id: '', locationId: '7', resourceTypeId: '3', anyResourceInType: true, resourceIds: [] };
const chairAt8 = { ...chairAt7, locationId: '8' };

// Each row has a title, the state here, the stored state and the expected result. Merged lists
// begin with the stored entries: with member 9 at the start, 9 and 10 here and 11 stored, the
// result is 11, 10. Member 9 is untouched here, so its removal there is followed.
test.each([
  [
    'a description here, a price there',
    service([cut], { description: 'With a wash' }),
    service([{ ...cut, price: '40' }]),
    service([{ ...cut, price: '40' }], { description: 'With a wash' }),
  ],
  [
    'a price here, a length there',
    service([{ ...cut, price: '40' }]),
    service([{ ...cut, ...slow }]),
    service([{ ...cut, ...slow, price: '40' }]),
  ],
  [
    'a price here, free of charge there',
    service([{ ...cut, price: '40' }]),
    service([{ ...cut, ...free }]),
    service([{ ...cut, price: '40' }]),
  ],
  [
    'a variant on each side',
    service([cut, { ...long, id: 'new-1' }]),
    service([cut, { ...long, name: 'Fringe' }]),
    service([cut, { ...long, id: 'new-1' }, { ...long, name: 'Fringe' }]),
  ],
  [
    'a variant on each side, and none has a name',
    service([
      { ...cut, name: '', price: '40' },
      { ...long, id: 'new-1', name: '' },
    ]),
    service([cut, { ...long, name: '', price: '61' }]),
    service([
      { ...cut, name: '', price: '40' },
      { ...long, id: 'new-1', name: '' },
      { ...long, name: '', price: '61' },
    ]),
  ],
  [
    'a team member, a location and a tax on each side',
    service([cut], { employeeIds: ['9', '10'], locationIds: ['8'], taxRates: { at7: '1' } }),
    service([cut], { employeeIds: ['11'], locationIds: ['7', '6'], taxRates: { at6: '2' } }),
    service([cut], { employeeIds: ['11', '10'], locationIds: ['6', '8'], taxRates: { at6: '2', at7: '1' } }),
  ],
  [
    'a variant whose save was answered too late is there once',
    service([cut, { ...long, id: 'new-1', price: '55' }]),
    service([cut, long]),
    service([cut, { ...long, id: 'new-1', price: '55' }]),
  ],
  [
    'a form on each side, and the chairs of a location',
    service([cut], { formAttachments: [patchTest], serviceResourceRequirements: [chairAt7, chairAt7] }),
    service([cut], { formAttachments: [consent], serviceResourceRequirements: [chairAt8] }),
    service([cut], {
      formAttachments: [consent, patchTest],
      serviceResourceRequirements: [chairAt8, chairAt7, chairAt7],
    }),
  ],
])('%s', (_, mine, stored, followed) => expect(followStored(mine, service([cut]), stored)).toEqual(followed));

test('the last location stays when each side takes one away', () => {
  const at = (...locationIds: string[]) => service([cut], { locationIds });
  // Location 8 was removed here and 7 there, which would leave none. The merged list is given up
  // and the one from here stays.
  expect(followStored(at('7'), at('7', '8'), at('8'))).toEqual(at('7'));
});

test('each day follows by itself, and one day stays', () => {
  // Builds a service that is open on the given days only, each with the same range.
  const on = (...days: number[]) =>
    service([cut], {
      serviceAvailability: toScheduleDays((_, day) => (days.includes(day) ? [USUAL_RANGE] : [])),
    });
  // Day 3 was added here and day 1 removed there, and both changes hold.
  expect(followStored(on(1, 2, 3), on(1, 2), on(2))).toEqual(on(2, 3));
  // Day 2 was removed here and day 1 there; rather than an empty week, the days from here stay.
  expect(followStored(on(1), on(1, 2), on(2))).toEqual(on(1));
  // The stored service has no week at all, so there is nothing to merge day by day and the change
  // made here stands.
  expect(followStored(on(1), on(1, 2), service([cut]))).toEqual(on(1));
});

test('a variant that one removes stays gone, unless the other has changed it', () => {
  const before = service([cut, long]);
  const dearer = { ...cut, price: '40' };
  // `long` is untouched here, so its removal there is followed, while the new price of `cut` is
  // kept.
  expect(followStored(service([dearer, long]), before, service([cut]))).toEqual(service([dearer]));
  // The same with the sides swapped: `long` was known before, so finding it in the stored state
  // doesn't bring it back.
  expect(followStored(service([cut]), before, service([dearer, long]))).toEqual(service([dearer]));
  // `cut` was removed there but has a new price here, and an edited variant outlives its removal.
  expect(followStored(service([dearer, long]), before, service([long]))).toEqual(service([dearer, long]));
});

test('a service that is offered at any time again stays so', () => {
  // A week without any ranges becomes an empty list, whereas a service offered at any time has no
  // list. The merge has to keep the two apart, and the stored `sku` must still come through.
  const week = { serviceAvailability: toScheduleDays(() => []) };
  const stored = service([cut], { ...week, sku: '12' });
  expect(followStored(service([cut]), service([cut], week), stored)).toEqual(service([cut], { sku: '12' }));
});
