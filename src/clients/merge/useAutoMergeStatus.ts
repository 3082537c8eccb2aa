/*
 * Follows a merge on the service by asking for its status again and again, and announces a
 * successful end with toasts. Each answer goes through hear into the state, and the state decides
 * whether the effect goes on asking. The caller uses follow right after starting a merge, and
 * learns of its end through onEnd.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { readDuplicatesExist } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { MERGE_STATUS, type MergeStatus } from '#src/clients/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { readAutoMergeStatus } from './mergeApi.ts';

/**
 * Milliseconds from one answer to the next question, so a slow answer delays the next request
 * instead of overlapping with it.
 */
const MERGE_STATUS_INTERVAL = 1000;

/**
 * Functions, so that a text is translated when it is shown and not when the module loads.
 */
export const MERGE_MESSAGES = {
  done: () => __('Merge successful'),
  running: () => __('Merge process in progress. Please wait until it is completed.'),
  error: () => __('We are sorry, there was a problem during merging clients. Please try again.'),
} satisfies Record<MergeStatus, () => string>;

async function tellOfSuccess() {
  notifyClientUpdated();
  toastService.addSuccessToast(MERGE_MESSAGES.done());
  if (await readDuplicatesExist())
    toastService.addWarningToast(
      __(
        'There are still duplicates left, please verify remaining duplicates and run merging process again.',
      ),
    );
}

/** The status of the business's smart merge: undefined until it is known. A running merge is followed until it ends. */
export function useAutoMergeStatus(onEnd: (status: MergeStatus) => void) {
  const [status, setStatus] = useState<MergeStatus | null>();
  const isRunning = status === MERGE_STATUS.RUNNING;
  const isWatched = isRunning || status === undefined;

  // Only a merge that was seen running counts as ended. If the first answer is already DONE, the
  // status is stored, but no toast appears and onEnd isn't called.
  const hear = useEffectEvent((now: MergeStatus | null) => {
    setStatus(now);
    if (!isRunning || !now || now === MERGE_STATUS.RUNNING) return;
    if (now === MERGE_STATUS.DONE) void tellOfSuccess();
    onEnd(now);
  });

  useEffect(() => {
    // A null status, from a failed first read or an empty answer, is not watched, so asking stops
    // until follow is called.
    if (!isWatched) return undefined;
    // Clearing the timer can't stop a request that is under way, so its late answer is dropped by
    // this flag.
    let isWanted = true;
    let timer: ReturnType<typeof setTimeout>;
    async function ask() {
      // A merge continues while the connection is down. If its status is unknown, the service would refuse a second
      // merge anyway.
      const now = await readAutoMergeStatus().catch(() => (isRunning ? MERGE_STATUS.RUNNING : null));
      if (!isWanted) return;
      hear(now);
      if (now === MERGE_STATUS.RUNNING) timer = setTimeout(() => void ask(), MERGE_STATUS_INTERVAL);
    }
    // An unknown status is asked for without delay. Once it is RUNNING, the effect starts anew and
    // first waits a full interval.
    timer = setTimeout(() => void ask(), isRunning ? MERGE_STATUS_INTERVAL : 0);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isWatched, isRunning]);

  // Sets RUNNING without asking first, which starts the watch and lets the end be announced.
  return { status, follow: () => setStatus(MERGE_STATUS.RUNNING) };
}
