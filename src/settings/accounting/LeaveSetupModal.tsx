/*
 * Stops somebody from leaving an unfinished set-up without a decision. The navigation prompt holds
 * the move back and opens the modal; saving or discarding lets the move go on if it worked, and
 * dismissing the modal calls it off.
 */
import type { RefObject } from 'react';
import { useNavigationPrompt } from '#src/core/routing/useNavigationPrompt.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/settings/texts.ts';
import { accountingPath } from './accountingAuthorisation.ts';
import { useAccounting } from './AccountingContext.tsx';

/**
 * Closing the modal is not the same as its cancel button: the button discards the set-up, while
 * onDismiss just stays.
 */
interface LeaveSetupModalProps {
  isOpen: boolean;
  onSaveAndClose: () => unknown;
  onDiscardAndExit: () => unknown;
  onDismiss: () => void;
}

function LeaveSetupModal({ isOpen, onSaveAndClose, onDiscardAndExit, onDismiss }: LeaveSetupModalProps) {
  const { service } = useAccounting();
  return (
    <ConfirmationModal
      isOpen={isOpen}
      qaType={`${service.key}-leave-setup-modal`}
      title={__('Leave setup?')}
      description={service.leaveSetupDescription()}
      cancelButtonText={__('Discard and exit')}
      onCancel={onDiscardAndExit}
      confirmButtonText={__('Save and close')}
      onConfirm={onSaveAndClose}
      onClose={onDismiss}
    />
  );
}

interface LeaveSetupPromptProps {
  /** True once the set-up has ended: then nothing is asked when leaving. */
  isFinished: RefObject<boolean>;
  /** Both return whether it has worked. If not, the person stays. */
  onSave: () => Promise<boolean>;
  onDiscard: () => Promise<boolean>;
}

/** Asks what becomes of a set-up that somebody is about to leave. */
export function LeaveSetupPrompt({ isFinished, onSave, onDiscard }: LeaveSetupPromptProps) {
  const setupPath = accountingPath(useAccounting().service, 'setup');
  const { show, onConfirm, onCancel } = useNavigationPrompt({
    // Moves between addresses that begin with the setup path pass freely. Going to the service's
    // own page asks, unless the set-up is finished.
    when: (pathname) => !isFinished.current && !pathname.startsWith(setupPath),
  });
  // Wraps either choice so that the held navigation is released only after the step has resolved
  // to true. On false the modal remains open, and the person can choose again.
  const leaveAfter = (step: () => Promise<boolean>) => async () => {
    if (await step()) onConfirm();
  };
  return (
    <LeaveSetupModal
      isOpen={show}
      onSaveAndClose={leaveAfter(onSave)}
      onDiscardAndExit={leaveAfter(onDiscard)}
      onDismiss={onCancel}
    />
  );
}
