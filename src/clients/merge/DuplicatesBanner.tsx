/*
 * Shows a banner above a client list when duplicates exist or an automatic merge is running.
 * ListDuplicates combines two answers, whether duplicates exist and what the merge status is, and
 * tells the list through onSettled when it may appear. DuplicatesBanner just draws the result for
 * users with merge access.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { readDuplicatesExist } from '#src/clients/shared/customersApi.ts';
import { __ } from '#src/clients/texts.ts';
import { MERGE_STATUS, type MergeStatus } from '#src/clients/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ActionBanner } from '#src/shared-ui/banners/ActionBanner.tsx';
import { MERGE_ACCESS } from './mergeAccess.ts';
import { MERGE_MESSAGES, useAutoMergeStatus } from './useAutoMergeStatus.ts';

interface DuplicatesBannerProps {
  setClosedDuplicatesBar: (isClosed: boolean) => void;
  sticky?: boolean;
  autoMergeStatus: MergeStatus | null;
  handleMergeCustomer: () => unknown;
}

export function DuplicatesBanner({
  setClosedDuplicatesBar,
  sticky,
  autoMergeStatus,
  handleMergeCustomer,
}: DuplicatesBannerProps) {
  // A running merge changes the text and removes the button's label, as there is nothing to start
  // meanwhile.
  const isRunning = autoMergeStatus === MERGE_STATUS.RUNNING;
  return (
    <PermissionGate {...MERGE_ACCESS}>
      <ActionBanner
        qaType="duplicates-indicator"
        rounded
        disableSafeArea
        sticky={sticky}
        text={
          isRunning
            ? MERGE_MESSAGES.running()
            : __(
                'We found duplicated client profiles. Use smart merging to combine all data into one profile.',
              )
        }
        buttonText={isRunning ? undefined : __('Review and merge')}
        onAction={handleMergeCustomer}
        onClose={() => setClosedDuplicatesBar(true)}
      />
    </PermissionGate>
  );
}

/** In milliseconds. A list that has waited so long comes without its banner. */
const PATIENCE = 1000;

/**
 * The banner above a list, if there are duplicates or a merge to report. The list waits for `onSettled`, so that the
 * banner doesn't push it down.
 */
export function ListDuplicates({ onSettled }: { onSettled: () => void }) {
  const [isClosed, setClosedDuplicatesBar] = useState(false);
  // Undefined until the first answer, which is different from false: without an answer the list is
  // still waiting.
  const [exist, setExist] = useState<boolean>();
  const [changes, setChanges] = useState(0);
  // A failed merge leaves the last answer about duplicates in place. Any other end hides the
  // banner at once, without reading again.
  const { status } = useAutoMergeStatus((end) => {
    if (end === MERGE_STATUS.ERROR) toastService.addErrorToast(MERGE_MESSAGES.error());
    else setExist(false);
  });
  // The count has no meaning of its own; a new value makes the effect below read again. The
  // previous answer stays until the new one arrives, so the banner doesn't flicker.
  useClientChanges(() => setChanges((count) => count + 1));
  useEffect(() => {
    // Belongs to one run of the effect. After a further change or an unmount, a late answer from
    // the earlier run is dropped and can't overwrite a newer one.
    let isWanted = true;
    void readDuplicatesExist().then((answer) => isWanted && setExist(answer));
    return () => {
      isWanted = false;
    };
  }, [changes]);

  const isKnown = exist !== undefined && status !== undefined;
  // Calls the latest onSettled without making it a dependency, so a parent that passes a new
  // function on each render doesn't restart the timer.
  const settle = useEffectEvent(onSettled);
  // A layout effect runs before the browser paints, so a list released here can appear together
  // with the banner. If the answers take longer than PATIENCE, onSettled is called by the timer
  // and again when they arrive, so it has to bear a second call.
  useLayoutEffect(() => {
    if (isKnown) return settle();
    const timer = setTimeout(settle, PATIENCE);
    return () => clearTimeout(timer);
  }, [isKnown]);

  // A running merge is reported even if no duplicates are left. Closing lasts as long as this
  // component stays mounted.
  if (isClosed || !isKnown || !(exist || status === MERGE_STATUS.RUNNING)) return null;
  return (
    <DuplicatesBanner
      autoMergeStatus={status}
      setClosedDuplicatesBar={setClosedDuplicatesBar}
      handleMergeCustomer={() => navigateTo(CLIENTS_PATHS.MERGE_ALL)}
    />
  );
}
