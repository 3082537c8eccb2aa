/*
 * Builds a cached reader around a query that takes an appointment id. The cache holds promises
 * rather than results, so callers that arrive during a request join it. useRead repeats the fetch
 * when the id, the staleRequest mark or the shared attempt counter changes.
 */
import { useEffect, useState } from 'react';
import { create } from 'zustand';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';

const CACHE_LIFETIME = 60_000;

interface Answer<Data> {
  data?: Data;
  error?: unknown;
}

/**
 * Loads data that belongs to an appointment, once for all who show it, and again whenever the appointment is reloaded.
 */
export function createAppointmentReader<Data>(ask: (appointmentId: string) => Promise<Answer<Data>>) {
  const reads = new Map<string, { staleRequest: number; askedAt: number; answer: Promise<Answer<Data>> }>();
  onDataReset(() => reads.clear());
  // The error is shared too, since the request failed for everyone who shows it.
  const useAttempt = create(() => 0);

  function fetch(appointmentId: string, { skipCache = false } = {}) {
    const { staleRequest } = appointmentQueryStore.getState();
    const known = reads.get(appointmentId);
    // An answer is reused under the same staleRequest mark and for less than 60,000 ms: after
    // 59,999 it still serves, after 60,000 it is asked for again.
    if (!skipCache && known?.staleRequest === staleRequest && known.askedAt > Date.now() - CACHE_LIFETIME)
      return known.answer;
    const answer = ask(appointmentId);
    reads.set(appointmentId, { staleRequest, askedAt: Date.now(), answer });
    // A failed answer leaves the cache, so the next fetch asks again.
    void answer.then(({ error }) => error && reads.delete(appointmentId));
    return answer;
  }

  function useRead(appointmentId: string | null | undefined, skipCache = false) {
    const staleRequest = appointmentQueryStore((state) => state.staleRequest);
    const attempt = useAttempt();
    const [last, setLast] = useState<Answer<Data> & { appointmentId: string }>();
    useEffect(() => {
      let isWanted = true;
      if (appointmentId)
        void fetch(appointmentId, { skipCache }).then(
          ({ data, error }) => isWanted && setLast({ appointmentId, data, error }),
        );
      return () => {
        // Keeps a late answer for an earlier appointment from replacing the current one.
        isWanted = false;
      };
    }, [appointmentId, skipCache, staleRequest, attempt]);
    // After a switch to another id, the old answer is hidden and loading is true again.
    const { data, error } = (last?.appointmentId === appointmentId && last) || {};
    return {
      loading: Boolean(appointmentId) && !data && !error,
      error,
      data: error ? undefined : data,
      retry: () => useAttempt.setState(attempt + 1),
    };
  }

  return { fetch, useRead };
}
