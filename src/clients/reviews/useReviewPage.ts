/*
 * Loads one page of reviews for the current filters and keeps the last answer in state. Each
 * answer remembers the question it belongs to, so an old page can stay visible while an old error
 * disappears as soon as the question changes.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';
import type { WireMeta } from '#src/core/wire.ts';
import { useReviewFilters } from './reviewFilters.ts';

export const REVIEWS_A_PAGE = 20;

interface Answer {
  to: string;
  page?: WireMeta['reviews'] & { ids: readonly string[] };
  error?: unknown;
}

/** The page of reviews that the address asks for. The previous one stays until it has loaded. */
export function useReviewPage() {
  const { filterValues, setFilterValue } = useReviewFilters();
  // The offset may be any number or none: 20.9 becomes 20, while -3 and NaN become 0.
  const offset = Math.max(Math.trunc(filterValues.offset) || 0, 0);
  const [attempt, setAttempt] = useState(0);
  const [answer, setAnswer] = useState<Answer>();

  // The attempt is part of the question, so a retry with the same filters counts as a new one and
  // hides the old error. `changes` isn't, so a repeated read leaves the current answer valid.
  const question = JSON.stringify([filterValues, attempt]);
  const [changes, setChanges] = useState(0);
  const open = useOpenRead();
  useRepeat(open, () => setChanges((count) => count + 1));
  const ask = useEffectEvent(() => {
    let isWanted = true;
    const given = Object.fromEntries(Object.entries(filterValues).filter(([, value]) => value !== ''));
    askFor(open, () =>
      legacyCustomersApi.searchAppointmentReviewList({ ...given, offset, limit: REVIEWS_A_PAGE }),
    ).then(
      ({ body: { data, meta } }) => {
        if (!isWanted) return;
        // An empty page past the start, for example after deletions, leads back to the first page.
        // No answer is stored, because the new offset asks a new question.
        if (offset > 0 && !data.length) setFilterValue('offset', 0);
        else setAnswer({ to: question, page: { ...meta, ids: data.map(({ id }) => id) } });
      },
      (error: unknown) => isWanted && setAnswer({ to: question, error }),
    );
    // As the effect's cleanup, this makes a late answer to an earlier question count for nothing.
    return () => {
      isWanted = false;
    };
  });
  useEffect(() => ask(), [question, changes]);

  const error = answer?.to === question ? answer.error : undefined;
  return { page: answer?.page, offset, error, retry: () => setAttempt(attempt + 1) };
}
