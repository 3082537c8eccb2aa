/*
 * Checks when a changed deal counts as good for less, and that a mail notices it. The table lays
 * one change at a time over the same `DEAL` and compares the two through `coversLess`. The last
 * test goes through stored deals instead: it records a mail's promises, changes the deal and asks
 * which promise is broken.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import type { Selection } from '#src/marketing/wire.ts';
import type { EmailTemplate } from './model.ts';
import { changedPromiseIn, promisesIn } from './promises.ts';
import { coversLess, type DealReach } from './dealReach.ts';

const ALL: Selection = { all: true, ids: [] };
const only = (...ids: string[]): Selection => ({ all: false, ids });
const at = (services = ALL) => ({ services, packages: ALL });

/**
 * Limited in some ways and open in others, so that the cases can both widen and narrow it. 'comb'
 * is an exception here, because `allSelected` is true.
 */
const DEAL: DealReach = {
  servicesByLocation: { soho: at(only('cut', 'colour')), hackney: at() },
  products: { allSelected: true, ids: ['comb'] },
  memberships: only(),
  vouchers: ALL,
  employees: ALL,
  oncePerClient: false,
  appointmentDates: { start: '2026-03-01', end: '2026-04-30' },
  hours: { weekdays: [1, 2], fromSeconds: 36_000, toSeconds: 50_400 },
  hoursAhead: null,
};
const { servicesByLocation, hours } = DEAL;

// The last value says whether the deal now covers less. Where a location is missing, Soho gains
// every service at the same time, which shows that a gain in one place doesn't make up for a loss
// in another.
test.each<[string, Partial<DealReach>, boolean]>([
  ['nothing has changed', {}, false],
  ['one more service', { servicesByLocation: { ...servicesByLocation, soho: at() } }, false],
  ['a service is missing', { servicesByLocation: { ...servicesByLocation, soho: at(only('cut')) } }, true],
  ['a location is missing', { servicesByLocation: { soho: at() } }, true],
  ['bundles are left out', { servicesByLocation: { ...servicesByLocation, soho: { services: ALL } } }, true],
  ['another exception among the products', { products: { allSelected: true, ids: ['comb', 'oil'] } }, true],
  ['no exception any more', { products: { allSelected: true, ids: [] } }, false],
  ['chosen products only', { products: { allSelected: false, ids: ['oil'] } }, true],
  ['some of the team', { employees: only('priya') }, true],
  ['once for each client', { oncePerClient: true }, true],
  ['visits on any day', { appointmentDates: null }, false],
  ['visits end earlier', { appointmentDates: { start: '2026-03-01', end: '2026-03-31' } }, true],
  ['visits without an end', { appointmentDates: { start: '2026-02-01', end: null } }, false],
  ['a shorter day', { hours: { ...hours!, toSeconds: 43_200 } }, true],
  ['another weekday', { hours: { ...hours!, weekdays: [1, 2, 3] } }, false],
  ['only at short notice', { hoursAhead: 24 }, true],
])('%s', (_, changes, isLess) => expect(coversLess(DEAL, { ...DEAL, ...changes })).toBe(isLess));

test('a mail waits for a deal that is good for less than when it was written', () => {
  const { tables } = new World('deals in mails');
  const deal = tables.deals.find(({ businessId }) => businessId === '5')!;
  const document = { blocks: [{ id: 'a', type: 'deal', dealId: deal.id }] };
  // Only the fields that the promises are read from are filled in, hence the cast.
  const written = { businessId: '5', document } as unknown as EmailTemplate;
  const mail = { ...written, promises: promisesIn(tables, written) };
  const [[locationId, here]] = Object.entries(deal.servicesByLocation) as [[string, object]];

  // Adding memberships takes nothing away, so the promise holds.
  tables.deals.change(deal.id, { memberships: ALL });
  expect(changedPromiseIn(tables, mail, '2026-04-01')).toBeUndefined();
  // Keeps only the deal's first location. The deal found above must have more than one, or nothing
  // would be lost.
  tables.deals.change(deal.id, { servicesByLocation: { [locationId]: here as ReturnType<typeof at> } });
  expect(changedPromiseIn(tables, mail, '2026-04-01')).toBe(deal.name);
});
