/*
 * Fills the shared store once with a small business and reads it back through the selectors of
 * several entities. The rows are chosen so that each list has something to leave out: deleted,
 * offline, unsorted or not yet employed. No test writes to the store, so their order doesn't
 * matter.
 */
import { beforeAll, describe, expect, test } from 'vitest';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { orm } from '#src/core/store/orm.ts';
import { store } from '#src/core/store/store.ts';
import { pickAvatarImageKey, pickDesignSystemAvatarImageKey } from './avatarSizes.ts';
import { walletSelectors } from './businessSelectors.ts';
import { customerAvatarSelectors } from './customerAvatarSelectors.ts';
import { employeeSelectors } from './employeeSelectors.ts';
import { locationSelectors } from './locationSelectors.ts';
import { LocationOnlineProfile } from './LocationOnlineProfile.ts';
import { getOnlineProfileChanges } from './onlineProfileChanges.ts';
import { providerSelectors } from './providerSelectors.ts';

/**
 * Builds a JSON:API resource. The name of a relationship serves as the type of its targets as
 * well, so it only suits relationships that are called like their type, such as "employees".
 */
const resource = (type: string, id: string, attributes: object, related: Record<string, string[]> = {}) => ({
  type,
  id,
  attributes,
  relationships: Object.fromEntries(
    Object.entries(related).map(([name, ids]) => [
      name,
      { data: ids.map((relatedId) => ({ type: name, id: relatedId })) },
    ]),
  ),
});
/**
 * Nearly all ids in the lists are single letters, so one short text such as "bca" shows both the
 * members and their order.
 */
const idsOf = (rows: readonly { id: string }[]) => rows.map(({ id }) => id).join('');
const state = () => store.getState();

beforeAll(() => {
  // Comes before the dispatch, because the data below holds a row of this model.
  orm.register(LocationOnlineProfile);
  // The given attributes are spread last, so they replace the defaults: "b" is offline although
  // locations are online by default.
  const location = (id: string, attributes: object, employees: string[] = []) =>
    resource('locations', id, { isOnline: true, deletedAt: null, ...attributes }, { employees });
  const employee = (id: string, attributes: object, locations: string[], services: string[] = []) =>
    resource(
      'employees',
      id,
      { providesServices: true, deletedAt: null, ...attributes },
      { locations, services },
    );
  const wallet = (id: string, balance: number) => resource('wallet-location-wallets', id, { balance });

  const data = [
    resource('providers', '5', { timeZone: 'Europe/Prague', currencyCode: 'GBP' }),
    resource('workspaces', '5', { providerId: '5', employeeId: 'e' }),
    location('a', { sortingId: 3 }, ['e']),
    location('b', { sortingId: 1, isOnline: false }),
    location('c', { sortingId: 2, deletedAt: '2026-01-01' }),
    location('d', { sortingId: null }),
    employee('e', { sortingId: 2 }, ['a', 'b'], ['cut']),
    employee('f', { sortingId: 1, providesServices: false, employmentStartDate: '2026-03-19' }, ['a']),
    employee('g', { sortingId: 0, deletedAt: '2026-01-01' }, ['a'], ['cut']),
    resource('location-online-profiles', 'a', { isOnline: false, sortingId: 3 }),
    wallet('1', 10),
    wallet('2', -0.1),
    wallet('3', -0.2),
    resource('legacy-customers', '1', { name: null }),
    resource('legacy-customers', '2', { name: 'Ada', blocked: true, paymentMethod: {} }),
  ];
  store.dispatch(jsonApiOrmUpdate({ data }));
});

test('locations stand in the business order; each list leaves out its own', () => {
  const lists = [
    locationSelectors.getLocationList(state()),
    locationSelectors.getExistingLocationList(state()),
    locationSelectors.getOnlineLocationList(state()),
    locationSelectors.getEmployeeLocationList(state()),
    locationSelectors.getEmployeeLocationList(state(), { filterWithoutEmployees: true }),
  ];
  // The sorting ids 1, 2 and 3 give "bca"; "d" has none and is in no list. The second list drops
  // the deleted "c", and the third the offline "b" as well. With the filter, "b" goes because its
  // own list of employees is empty, even though employee "e" names it as a location.
  expect(lists.map(idsOf)).toEqual(['bca', 'ba', 'a', 'ba', 'a']);
});

test('the team, at a location and by service', () => {
  // The whole team includes the deleted "g", which comes first with the sorting id 0. At a
  // location it is left out.
  expect(idsOf(employeeSelectors.getEmployeeList(state()))).toBe('gfe');
  expect(idsOf(employeeSelectors.getEmployeeListForLocation(state(), 'a'))).toBe('fe');
  const teamOn = (day: string) => idsOf(employeeSelectors.getEmployeeListForLocationOn(state(), 'a', day));
  // "f" starts on 19 March: absent the day before, present on the day itself.
  expect([teamOn('2026-03-18'), teamOn('2026-03-19')]).toEqual(['e', 'fe']);
  // "f" works at "a" but provides no services, so only "e" can be booked.
  expect(idsOf(employeeSelectors.getBookableEmployeeListForLocation(state(), 'a'))).toBe('e');
  // "g" offers the cut as well but is deleted. A service that nobody provides gets an empty list,
  // not a missing key.
  expect(employeeSelectors.getEmployeesProvidingServicesDict(state(), ['cut', 'dye'])).toEqual({
    cut: ['e'],
    dye: [],
  });
  // Found through the workspace: provider "5" leads to the workspace with that providerId, and its
  // employeeId is "e".
  expect(employeeSelectors.getCurrentEmployee(state())?.id).toBe('e');
});

test('debts add up exactly', () => {
  // Plain addition of -0.1 and -0.2 gives -0.30000000000000004. The wallet with 10 is no debt and
  // must not offset the others.
  expect(walletSelectors.getAllLocationWalletsNegativeBalance(state())).toBe(-0.3);
});

test("a client's record stands in for the avatar that isn't loaded", () => {
  const fallback = (id?: string) => customerAvatarSelectors.getCustomerAvatarWithFallback(state(), id);
  // No id, a client without a name and an unknown client all give null.
  expect([fallback(), fallback('1'), fallback('9')]).toEqual([null, null, null]);
  expect(fallback('2')).toMatchObject({
    firstName: 'Ada',
    paymentMethodDefined: true,
    customerBlocked: true,
  });
});

// Prague moves its clocks forward in the night of 29 March 2026, so midnight is still at +01:00
// and ten o'clock at +02:00. A text with a Z is a fixed instant and is converted: 10:00Z becomes
// 12:00.
describe("moments are the business's", () => {
  test.each([
    ['2026-03-29', '2026-03-29T00:00:00+01:00'],
    ['2026-03-29 10:00', '2026-03-29T10:00:00+02:00'],
    ['2026-03-29T10:00:00Z', '2026-03-29T12:00:00+02:00'],
  ])('%s', (text, moment) => {
    const toMoment = providerSelectors.providerMoment(state());
    // Leaves out the zone's name in brackets, so that only the time and the offset are compared.
    expect(toMoment(text).toString({ timeZoneName: 'never' })).toBe(moment);
  });
});

test.each([
  ['32', 'thumbUrl'],
  ['48', 'mediumUrl'],
  ['xlarge', 'fullUrl'],
])('avatar size %s takes %s', (size, key) => expect(pickAvatarImageKey(size)).toBe(key));

test.each([
  ['xs', 'thumbUrl'],
  ['3xl', 'mediumUrl'],
  ['4xl', 'fullUrl'],
])('design system size %s takes %s', (size, key) => expect(pickDesignSystemAvatarImageKey(size)).toBe(key));

test('a profile tells which of its fields the location has changed since', () => {
  // The list is in business order, "b" before "a", hence the order of the names.
  const [b, a] = locationSelectors.getExistingLocationList(state());
  // The profile of "a" says offline while the location is online, so that field has changed; the
  // sorting id is 3 in both.
  expect(getOnlineProfileChanges(state(), a)).toMatchObject({ isOnline: true, sortingId: false });
  // "b" has no profile to compare with, which gives an empty object.
  expect(getOnlineProfileChanges(state(), b)).toEqual({});
});
