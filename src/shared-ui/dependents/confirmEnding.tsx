import type { ReactNode } from 'react';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { type Confirmation, confirm } from '#src/shared-ui/confirm/confirm.ts';
import { __ } from '#src/shared-ui/texts.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { DependentsList } from './DependentsList.tsx';
import { type Doomed, readDependents } from './dependents.ts';

export interface Ending extends Omit<Confirmation, 'details' | 'onConfirm'> {
  doomed: Doomed;
  /** What to choose for the records that depend on it, below their list. */
  choice?: ReactNode;
  /** Sends `isConfirmed` with the request, so that the server knows that the list has been seen. */
  onConfirm: (isConfirmed: boolean) => Promise<unknown>;
}

/**
 * `confirm`, with the list of what depends on the records. If something has to be settled first, it only says so. If
 * something new has come up by the time of the answer, it asks again. Resolves in any case, also without an answer.
 */
export async function confirmEnding(ending: Ending): Promise<void> {
  const { doomed, choice, onConfirm, ...texts } = ending;
  const dependents = await readDependents(doomed).catch((error: unknown) => {
    reportAndToastError(error, __('We couldn’t check what else this would affect. Please try again.'));
    return undefined;
  });
  if (!dependents) return;
  const isBlocked = dependents.some(({ isBlocking }) => isBlocking);
  const hasSeen = dependents.length > 0;
  let isOutdated = false;

  async function end() {
    try {
      await onConfirm(hasSeen);
    } catch (error) {
      if (!hasApiErrorCode(error, UNCONFIRMED)) throw error;
      isOutdated = true;
    }
  }

  const question = confirm({
    ...texts,
    details: hasSeen && (
      <Flex direction="vertical" gap="200">
        <DependentsList dependents={dependents} />
        {!isBlocked && choice}
      </Flex>
    ),
    ...(isBlocked
      ? { ctaLabel: __('Close'), variant: 'acknowledge', hideCancelButton: true }
      : { onConfirm: end }),
  });
  // It is also settled once the person has dismissed it.
  await Promise.allSettled([question]);
  if (isOutdated) await confirmEnding(ending);
}
