/*
 * Handles the moments when a segment editor closes after a save, refuses to open, or refuses to
 * save. After a save, a ref shared with the prompt for unsaved changes is set first, and then the
 * modal closes and the caller learns the id. A mismatch of metrics is reported and shown as a
 * toast before the caller's own reaction runs.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { showFirstError } from '#src/shared-ui/forms/showFirstError.ts';
import type { MetricsMismatch } from './ruleGroups.ts';
import type { SizeField } from './segmentDefinitions.ts';

export interface SegmentFormProps {
  /** Which number of clients the audience shows; all members if missing. */
  sizeField?: SizeField;
  closeModal: () => void;
  onSuccess?: (segmentId: string) => void;
}

/** What `UnsavedChangesPrompt` needs, and the function that leaves the editor after a save without the prompt. */
export function useLeaving({ closeModal, onSuccess }: SegmentFormProps) {
  // The initialiser runs on the first render only, so this stays the path at which the editor was
  // opened.
  const [basePath] = useState(() => currentHistory().location.pathname);
  // A ref, because the new value must be readable at once, without waiting for another render.
  const intentionalNavigationRef = useRef(false);
  function finish(segmentId: string) {
    // Has to precede `closeModal`: a prompt that checks the ref during the closing must already
    // find true.
    intentionalNavigationRef.current = true;
    toastService.addSuccessToast(__('Segment saved'));
    closeModal();
    onSuccess?.(segmentId);
  }
  return { prompt: { asksToContinue: true, basePath, intentionalNavigationRef }, finish };
}

/** Saving rules that can't be shown would drop them, so such a segment doesn't open. */
export function useMetricsMismatchGuard(
  error: MetricsMismatch | undefined,
  segment: { id: string; name: string } | undefined,
  action: 'edit' | 'duplicate',
  onBlocked: () => void,
) {
  // Reads the latest callback without being a dependency. Otherwise an inline `onBlocked`, new on
  // each render, would repeat the report and the toast.
  const block = useEffectEvent(onBlocked);
  useEffect(() => {
    if (error?.type !== 'metrics_mismatch' || !segment) return;
    const { missingMetricIds, missingConditionIds } = error;
    reportError(
      new Error(
        `Segment ${action} blocked: segment "${segment.id}" references metrics/conditions not found in available metric groups. Missing metric IDs: [${missingMetricIds.join(', ')}]. Missing condition IDs: [${missingConditionIds.join(', ')}].`,
      ),
      { segmentId: segment.id, segmentName: segment.name, missingMetricIds, missingConditionIds },
      { area: 'customer-segmentation' },
    );
    toastService.addErrorToast(__('Something went wrong. Please update the app.'));
    block();
  }, [error, segment, action]);
}

export function focusFirstFormError() {
  // The next frame gives React time to render errors set in the same handler, since the search
  // goes through the document.
  requestAnimationFrame(() => showFirstError(document));
  toastService.addErrorToast(__('Please correct all form errors.'));
}
