import { useEffect } from 'react';
import { askFor, useOpenRead, useRepeat, type OpenRead } from '#src/core/rest/openReads.ts';
import { noop } from '#src/core/values/checks.ts';
import { useStableCallback } from './useStableCallback.ts';

/**
 * For a view whose data is in a store: reads when the view opens, when the question changes, and when somebody changes
 * what is shown. The store keeps the failure. A store that also reads after its own writes has an `OpenRead` of its own,
 * or else the view would read once more.
 */
export function useStoreRead(read: () => Promise<unknown>, question?: unknown, storeRead?: OpenRead) {
  const viewRead = useOpenRead();
  const open = storeRead ?? viewRead;
  const load = useStableCallback(() => askFor(open, read).catch(noop));
  useRepeat(open, load);
  useEffect(() => void load(), [load, question]);
}
