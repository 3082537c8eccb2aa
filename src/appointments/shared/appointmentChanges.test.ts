/*
 * Checks that reads, reloads, status changes and a deletion of appointment A, with bookings 1 to
 * 3, leave its summary, prices and booking rows in agreement. The GraphQL call is replaced by
 * promises that pile up in `requests`, so a test decides when and in which order answers arrive,
 * and can play out races. Answers are addressed by position, so a test depends on exactly how many
 * requests went out before. The stores are shared by the whole module and have to be emptied
 * before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { appointmentOrmActions } from '#src/appointments/data/appointmentOrmActions.ts';
import { appointmentPricingStore } from '#src/appointments/data/appointmentPricingStore.ts';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { appointmentGQLBasedSummaryStore } from '#src/appointments/data/appointmentSummaryStore.ts';
import { bookingAppointmentStore } from '#src/appointments/data/bookingAppointmentStore.ts';
import { bookingSelectors, getAppointmentSummarySnapshot } from '#src/appointments/data/bookingSelectors.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { store } from '#src/core/store/store.ts';
import { clearDeletedAppointment, reloadAppointmentSummary } from './appointmentChanges.ts';

/** Requests wait until the test answers them. */
const requests = vi.hoisted((): ((result: object) => void)[] => []);
// Vitest runs `vi.mock` before the imports, and `vi.hoisted` lifts `requests` along with it, so
// the replacement can refer to it.
vi.mock('#src/core/graphql/queryAnew.ts', () => ({
  queryAnew: () => new Promise((resolve) => requests.push(resolve)),
}));

/**
 * `changes` replaces whole fields of the appointment and does not merge into nested ones. The
 * request with this index must have been sent already, or the call throws.
 */
const answer = (index: number, changes: object = {}) =>
  requests[index]!({
    data: {
      appointment: {
        id: 'A',
        version: 1,
        status: 'CONFIRMED',
        statusLabelId: 'confirmed',
        appointmentGroupId: 'G',
        primaryBookingId: '1',
        bookings: [{ id: '1' }, { id: '2' }, { id: '3' }],
        pricing: { total: '172.00' },
        ...changes,
      },
    },
  });

/**
 * The answer has to come between the call and the `await`, which would otherwise wait forever.
 * Taking the newest index works because the reload sends its request synchronously.
 */
async function load(changes?: object) {
  const reload = reloadAppointmentSummary('A');
  answer(requests.length - 1, changes);
  await reload;
}

const summary = () => appointmentGQLBasedSummaryStore.getState().summaries.A;
const pricing = () => appointmentPricingStore.getState().pricings.A;
const rows = () => bookingSelectors.getBookingListDict(store.getState());

// Clearing the list makes the indexes start at 0 again. The bookings are removed by id because
// some tests compare the whole table of rows.
beforeEach(() => {
  requests.length = 0;
  resetData();
  appointmentOrmActions.deleteAppointmentWithRelatedBookings('A', ['1', '2', '3']);
});

test('once read through one booking, the appointment is there by every id, until something changes', async () => {
  // All three reads start before any answer, and only request 0 gets one, so `Promise.all` settles
  // only if they share it. Booking 3 is not asked for until later and must be found through the
  // bookings listed in that answer.
  const reads = [{ bookingId: '2', appointmentId: 'A' }, { appointmentId: 'A' }, { bookingId: '2' }].map(
    (ids) => appointmentQueryStore.fetchByIds(ids),
  );
  answer(0);
  await Promise.all(reads);
  await appointmentQueryStore.fetchByIds({ bookingId: '3' });
  expect(requests).toHaveLength(1);

  appointmentQueryStore.invalidateCache();
  // Not awaited, since nobody answers this request; only its being sent matters.
  void appointmentQueryStore.fetchByIds({ bookingId: '3' });
  expect(requests).toHaveLength(2);
});

test('of two reloads the one asked for last wins, whichever is answered last', async () => {
  const [older, newer] = [reloadAppointmentSummary('A'), reloadAppointmentSummary('A')];
  // Request 1 belongs to `newer` and is answered first. The late answer to request 0 carries
  // version 2 and a total of 1.00, and neither may replace version 3 and 172.00.
  answer(1, { version: 3 });
  await newer;
  answer(0, { version: 2, pricing: { total: '1.00' } });
  await older;
  expect([summary()?.appointmentVersion, pricing()?.total]).toEqual([3, '172.00']);
});

test("a read that left before a status was set can't take it back", async () => {
  await load();
  const early = reloadAppointmentSummary('A');
  // The status changes while request 1 is under way, and that answer still says CONFIRMED. Taking
  // it over would undo ARRIVED on all three bookings.
  appointmentQueryStore.receiveStatus('A', { status: 'ARRIVED', statusLabelId: 'arrived' });
  answer(1);
  await early;
  expect(summary()?.bookings.map(({ status }) => status)).toEqual(['ARRIVED', 'ARRIVED', 'ARRIVED']);
});

test('a reload keeps forms that came meanwhile, and the prices when it brings none', async () => {
  await load();
  expect(summary()?.consultationForms).toEqual([]);
  const reload = reloadAppointmentSummary('A');
  const consultationForms = [{ id: 'F', name: 'Consent', status: 'completed' as const }];
  // The forms are written after the reload was sent, and the answer has no field for them. They
  // would be lost if the answer replaced the summary as a whole.
  appointmentGQLBasedSummaryStore.setSummary('A', { ...summary()!, consultationForms });
  // Missing prices leave the loaded 172.00 in place, but the list of bookings is taken as
  // complete: rows 2 and 3 disappear.
  answer(1, { version: 2, pricing: null, bookings: [{ id: '1' }] });
  await reload;
  expect(summary()).toMatchObject({ appointmentVersion: 2, consultationForms });
  expect(pricing()?.total).toBe('172.00');
  expect(Object.keys(rows())).toEqual(['1']);
});

test('a failed reload rejects, changes nothing and is not kept', async () => {
  await load();
  const before = summary();
  const reload = reloadAppointmentSummary('A');
  requests[1]!({ error: new Error('down') });
  await expect(reload).rejects.toThrow('down');
  // `toBe` asks for the very same object, so even an equal copy would count as a change.
  expect(summary()).toBe(before);
  // Requests 0 and 1 were the load and the failed reload. If the failure had been kept, this read
  // would get it and the count would stay at 2.
  void appointmentQueryStore.fetchAppointment('A');
  expect(requests).toHaveLength(3);
});

test('a deleted appointment leaves every place, and an answer under way does not bring it back', async () => {
  await load();
  const late = reloadAppointmentSummary('A');
  // Booking 2 is not the primary one, so bookings 1 and 3 have to be found as related to it.
  // Request 1 is still open here, and its answer comes after the deletion.
  clearDeletedAppointment('A', '2');
  answer(1);
  await late;
  expect([summary(), pricing(), getAppointmentSummarySnapshot('A')]).toEqual([undefined, undefined, null]);
  expect([rows(), bookingAppointmentStore.getState().appointmentIds]).toEqual([{}, {}]);
});

test('a status set through a child booking stands on all, that one included', async () => {
  // Nothing is loaded yet, so booking 2 is unknown. The update rejects without a reason, hence
  // `toBeUndefined`.
  await expect(
    appointmentOrmActions.updateAppointmentSummaryStatus('2', { status: 'STARTED' }),
  ).rejects.toBeUndefined();
  await load();
  await appointmentOrmActions.updateAppointmentSummaryStatus('2', { status: 'STARTED' });
  appointmentOrmActions.removeAppointmentFromGroup('A');
  // The update names no label, so the rows must hold null and not keep the loaded "confirmed",
  // which belongs to the old status.
  const started = { status: 'STARTED', statusLabelId: null };
  expect(rows()).toMatchObject({ 1: started, 2: started, 3: started });
  expect(getAppointmentSummarySnapshot('A')).toMatchObject({
    appointmentGroupId: null,
    primaryBooking: { status: 'STARTED' },
  });
});
