import {
  type AppointmentQueryResult,
  type AppointmentStatus,
  mapGQLDataToAppointmentSummary,
} from '#src/appointments/shared/AppointmentSummary.ts';
import { followLiveChanges } from '#src/appointments/shared/liveChanges.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { appointments_appointment } from './appointment.graphql.ts';
import { appointmentOrmActions } from './appointmentOrmActions.ts';
import { appointmentPricingStore } from './appointmentPricingStore.ts';
import { appointmentGQLBasedSummaryStore } from './appointmentSummaryStore.ts';
import { bookingAppointmentStore } from './bookingAppointmentStore.ts';

/** Changes normally arrive over the live connection. This limit applies while it is down. */
const CACHE_LIFETIME = 60_000;

/** One of the two is enough. If both are given, later calls with either one share the request. */
export interface AppointmentIds {
  bookingId?: string;
  appointmentId?: string;
}

/** The newest request for one appointment, or for a booking whose appointment isn't known yet. */
interface Read {
  request: number;
  askedAt: number;
  answer: Promise<AppointmentQueryResult>;
  isFetching: boolean;
  error?: unknown;
}

interface State {
  reads: Readonly<Record<string, Read | undefined>>;
  /** For each appointment, the request whose answer is shown. */
  answered: Readonly<Record<string, number>>;
  /** Answers to requests up to this number may be out of date. */
  staleRequest: number;
}

const bookingKey = (id: string) => `booking:${id}`;
const appointmentKey = (id: string) => `appointment:${id}`;

/**
 * The keys under which a read is stored, the most important first. The server decides which appointment a booking
 * belongs to.
 */
export function readKeysOf({ bookingId, appointmentId }: AppointmentIds): string[] {
  const known = bookingId && bookingAppointmentStore.getState().appointmentIds[bookingId];
  if (known) return [appointmentKey(known)];
  return [bookingId && bookingKey(bookingId), appointmentId && appointmentKey(appointmentId)].filter(
    (key): key is string => Boolean(key),
  );
}

/** Passes an answer on to every store that holds the appointment. */
function handOn(result: AppointmentQueryResult) {
  const { id = '', pricing } = result.appointment ?? {};
  // Read this late because the forms may have arrived in the meantime.
  const consultationForms = appointmentGQLBasedSummaryStore.getState().summaries[id]?.consultationForms ?? [];
  const summary = mapGQLDataToAppointmentSummary(result, { consultationForms });
  if (!summary) return;
  appointmentOrmActions.receiveAppointment(summary);
  appointmentGQLBasedSummaryStore.setSummary(id, summary);
  if (pricing) appointmentPricingStore.setPricing(id, pricing);
  bookingAppointmentStore.setAppointment(
    summary.bookings.map((booking) => booking.id),
    id,
  );
}

let requests = 0;

/** Reads appointments, each once for all who show it. An answer never replaces one that was asked for later. */
export const appointmentQueryStore = createResettableStore(
  (): State => ({ reads: {}, answered: {}, staleRequest: 0 }),
  ({ get, set }) => {
    const put = (key: string, read: Read | undefined) => set({ reads: { ...get().reads, [key]: read } });
    const isOvertaken = (key: string, request: number) => (get().reads[key]?.request ?? 0) > request;

    async function askServer({ bookingId, appointmentId }: AppointmentIds) {
      const id = bookingId ? bookingAppointmentStore.getState().appointmentIds[bookingId] : appointmentId;
      const { data, error } = await queryAnew(appointments_appointment, id ? { id } : { bookingId });
      if (!data || (error && !data.appointment)) throw error ?? new Error('The server gave no answer.');
      return data;
    }

    function ask(ids: AppointmentIds) {
      const keys = readKeysOf(ids);
      const request = ++requests;
      const settle = (settled: string[], error?: unknown) => {
        for (const key of settled) {
          if (get().reads[key]?.request === request) put(key, { ...read, isFetching: false, error });
        }
      };
      const answer = askServer(ids).then(
        (result) => {
          if (!result.appointment) {
            settle(keys, GONE);
            return result;
          }
          const own = appointmentKey(result.appointment.id);
          // If the read has been removed in the meantime, the appointment was deleted.
          const isWanted = get().reads[keys[0]!] !== undefined;
          if (isWanted && (get().answered[own] ?? 0) < request) {
            set({ answered: { ...get().answered, [own]: request } });
            if (!isOvertaken(own, request)) put(own, read);
            handOn(result);
          }
          settle([own, ...keys]);
          return result;
        },
        (error: unknown) => {
          settle(keys, error);
          throw error;
        },
      );
      const read: Read = { request, askedAt: Date.now(), answer, isFetching: true };
      for (const key of keys) put(key, read);
      return answer;
    }

    /** Uses the cache or a running request, unless `skipCache` is set. */
    function fetchByIds(ids: AppointmentIds, { skipCache = false } = {}) {
      const known = get().reads[readKeysOf(ids)[0] ?? ''];
      const isFresh =
        known &&
        !known.error &&
        known.request > get().staleRequest &&
        known.askedAt > Date.now() - CACHE_LIFETIME;
      return isFresh && !skipCache ? known.answer : ask(ids);
    }

    return {
      fetchByIds,
      fetchAppointment: (appointmentId: string, options?: { skipCache?: boolean }) =>
        fetchByIds({ appointmentId }, options),

      /** Shows a status that the server has just confirmed. Requests sent earlier can't overwrite it. */
      receiveStatus(appointmentId: string, status: AppointmentStatus) {
        const summary = appointmentGQLBasedSummaryStore.getState().summaries[appointmentId];
        if (!summary) return;
        set({ answered: { ...get().answered, [appointmentKey(appointmentId)]: ++requests } });
        appointmentGQLBasedSummaryStore.setSummary(appointmentId, {
          ...summary,
          primaryBooking: { ...summary.primaryBooking, ...status },
          bookings: summary.bookings.map((booking) => ({ ...booking, ...status })),
        });
      },

      /** Appointments on the screen are read again at once, the others when they are next shown. */
      invalidateCache: () => set({ staleRequest: requests }),
      clearCacheForBooking: (bookingId: string) => put(bookingKey(bookingId), undefined),
      clearCacheForAppointment: (appointmentId: string) => put(appointmentKey(appointmentId), undefined),
    };
  },
);

followLiveChanges(appointmentQueryStore.invalidateCache);
