/*
 * Checks the rules of the set-up that need no page: the variant chosen, the receptionists sent and
 * the locations still open.
 */
import { expect, test } from 'vitest';
import { openLocationsFor } from '#src/communication/receptionist/openLocations.ts';
import { getSetupVariant, newSetup, toSetUpInput } from './setupValues.ts';

const locations = ['1', '2'].map((id) => ({ id, name: id, address: '' }));
const voices = [{ externalVoiceId: 'voice-jenny', name: 'Jenny', description: '', gender: 'female' }];

// The first two rows show that a demo flow wins over the location mode, the last that the mode
// doesn't matter for a single location.
test.each([
  ['demo-continuation', false, 'INDIVIDUAL', 'demo'],
  ['demo', true, undefined, 'demo_multi_location'],
  [null, true, 'INDIVIDUAL', 'multi_location_individual'],
  [null, true, 'SHARED', 'multi_location_shared'],
  [null, false, 'INDIVIDUAL', 'single_location'],
])('the way through "%s", several locations: %s, %s', (flow, hasSeveral, mode, variant) =>
  expect(getSetupVariant(flow, hasSeveral, mode)).toBe(variant),
);

test('one for all, or one for each that was chosen', () => {
  const setup = newSetup({ locations, voices, isChatEnabled: true });
  const placesOf = (values: typeof setup) => toSetUpInput(values).agents.map(({ locationId }) => locationId);
  expect(placesOf(setup)).toEqual([null]);
  expect(placesOf({ ...setup, locationMode: 'INDIVIDUAL', locationIds: ['2'] })).toEqual(['2']);
  // With a single location the mode is still `SHARED`, but the shared receptionist carries that
  // location, hence '1' and not null.
  expect(placesOf(newSetup({ locations: [locations[0]!], voices, isChatEnabled: true }))).toEqual(['1']);
});

test('only those without a receptionist are set up', () => {
  expect(openLocationsFor(locations, [{ locationId: '1' }])).toEqual([locations[1]]);
  // A receptionist without a location covers them all, so none is left open.
  expect(openLocationsFor(locations, [{ locationId: null }])).toEqual([]);
});
