/*
 * Reads, refreshes and deletes single waitlist entries, and turns failures into toasts and
 * monitoring reports. The request functions resolve to null when there is no entry to return,
 * except deletion, which rejects. The hook at the end builds on fetching and refreshing and holds
 * the entry that a view shows.
 */
import { useRef, useState } from 'react';
import type { CombinedError } from 'urql';
import { __ } from '#src/appointments/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import {
  deleteWaitlistEntry as deletion,
  refreshWaitlistEntry as refreshing,
  waitlistEntry,
} from './waitlist.graphql.ts';
import type { WaitlistEntry } from './WaitlistEntry.ts';

export const WAITLISTS_AREA = { area: 'waitlists' };

type ById = { waitlistEntryId: string };

export const handleWaitlistError = (error: unknown, toastText: string) =>
  reportAndToastError(error, toastText, WAITLISTS_AREA);

/**
 * The first two are shown to the person; the last is the message for monitoring.
 */
interface FailureTexts {
  unreachable: string;
  refused: string;
  report: string;
}

/** Only refusals are reported to monitoring, not lost connections. */
function tellFailure(error: CombinedError | undefined, waitlistEntryId: string, texts: FailureTexts) {
  // A missing error counts as a refusal: it gets that text and is reported.
  toastService.addErrorToast(error?.networkError ? texts.unreachable : texts.refused);
  if (!error?.networkError) reportError(new Error(texts.report), { waitlistEntryId }, WAITLISTS_AREA);
}

export async function fetchWaitlistEntry({ waitlistEntryId: id }: ById) {
  const { data, error } = await queryAnew(waitlistEntry, { id });
  if (error) {
    tellFailure(error, id, {
      unreachable: __('Failed to fetch waitlist entry! Please try again'),
      refused: __('Failed to fetch waitlist entry!'),
      report: error.message || 'Failed to fetch waitlist entry',
    });
  }
  // null covers both a failed request and an entry that doesn't exist; only an error shows a
  // toast.
  return data?.waitlistEntry ? data : null;
}

export async function fetchWaitlistEntryForAppointment({ waitlistEntryId }: ById) {
  const { data, error } = await queryAnew(waitlistEntry, { id: waitlistEntryId });
  if (error) console.error(error);
  // Here only a lost connection is shown and reported. Other errors just go to the console, and
  // the caller sees null if no entry came with them.
  if (error?.networkError) {
    toastService.addErrorToast(__('Failed to fetch relevant waitlist entry'));
    reportError(new Error('Failed to fetch waitlist entry'), { waitlistEntryId }, WAITLISTS_AREA);
  }
  return data?.waitlistEntry ? data : null;
}

export async function refreshWaitlistEntry({ waitlistEntryId: id }: ById) {
  const { data, error } = await mainGraphqlClient.mutation(refreshing, { input: { id } });
  if (error) {
    tellFailure(error, id, {
      unreachable: __('Failed to refresh waitlist entry! Please try again'),
      refused: __('Failed to refresh waitlist entry!'),
      report: 'Failed to refresh waitlist entry',
    });
  }
  return data?.refreshWaitlistEntry ?? null;
}

/** Rejects if the entry couldn't be deleted, after telling the person. */
export async function deleteWaitlistEntry({ waitlistEntryId: id }: Partial<ById>) {
  // Rejects before a request is sent.
  if (!id) throw new Error('No waitlist entry selected!');
  const { data, error } = await mainGraphqlClient.mutation(deletion, { input: { id } });
  // Success is judged by the payload, so an answer without one counts as a failure even if it has
  // no error.
  if (data?.deleteWaitlistEntry) return data;
  const report = 'Failed to delete waitlist entry';
  tellFailure(error, id, {
    unreachable: __('Failed to delete waitlist entry! Please try again'),
    refused: __('Failed to delete waitlist entry!'),
    report,
  });
  throw new Error(error?.message ?? report);
}

/** Keeps one entry. If two reads overlap, the later one counts; after a failure the known entry stays. */
export function useWaitlistEntry() {
  const [data, setData] = useState<WaitlistEntry>();
  // A count rather than a flag, since fetches can overlap: when the first of two ends it drops
  // from 2 to 1, and isLoading stays true.
  const [fetches, setFetches] = useState(0);
  // The number of the latest read begun, and of the read whose entry is shown. A ref, so that
  // overlapping reads see the current values.
  const turns = useRef({ asked: 0, shown: 0 });

  async function keep(reading: Promise<{ waitlistEntry: WaitlistEntry | null } | null>) {
    const turn = ++turns.current.asked;
    const entry = (await reading)?.waitlistEntry;
    // If read 2 ends before read 1, shown is 2 and the late entry is dropped. If read 2 fails,
    // shown stays 0 and read 1 still counts.
    if (entry && turn > turns.current.shown) {
      turns.current.shown = turn;
      setData(entry);
    }
    // The caller gets what its own read found, even if a later one is shown.
    return entry;
  }

  return {
    data,
    isLoading: fetches > 0,
    fetch(waitlistEntryId: string) {
      setFetches((count) => count + 1);
      return keep(fetchWaitlistEntry({ waitlistEntryId })).finally(() => setFetches((count) => count - 1));
    },
    // Shares the turns with fetch but leaves isLoading unchanged.
    refreshEntry: (waitlistEntryId: string) => keep(refreshWaitlistEntry({ waitlistEntryId })),
  };
}
