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
 * something new has come up by the time of the answer, it asks again.
 */
export async function confirmEnding(ending: Ending): Promise<void> {
  const { doomed, choice, onConfirm, ...question } = ending;
  const dependents = await readDependents(doomed).catch((error: unknown) => {
    reportAndToastError(error, __('We couldn’t check what depends on it. Please try again.'));
    throw error;
  });
  const isBlocked = dependents.some(({ isBlocking }) => isBlocking);
  let isOutdated = false;

  async function end() {
    try {
      await onConfirm(dependents.length > 0);
    } catch (error) {
      if (!hasApiErrorCode(error, UNCONFIRMED)) throw error;
      isOutdated = true;
    }
  }

  await confirm({
    ...question,
    details: dependents.length > 0 && (
      <Flex direction="vertical" gap="200">
        <DependentsList dependents={dependents} />
        {!isBlocked && choice}
      </Flex>
    ),
    ...(isBlocked
      ? { ctaLabel: __('Close'), variant: 'acknowledge', hideCancelButton: true }
      : { onConfirm: end }),
  });
  if (isOutdated) await confirmEnding(ending);
}
