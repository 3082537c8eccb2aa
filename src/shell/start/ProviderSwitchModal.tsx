/*
 * Asks whether to switch to the workspace of a link, and leaves both answers to its parent. It has
 * no state for being open: `isOpen` is constant, so the dialog goes away only when the parent
 * stops rendering it.
 */
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shell/texts.ts';

interface ProviderSwitchModalProps {
  workspaceId: string;
  onSwitch: () => unknown;
  onStay: () => void;
}

/** Asks before following a link into another workspace, because the person may not want to leave this one. */
export default function ProviderSwitchModal({ workspaceId, onSwitch, onStay }: ProviderSwitchModalProps) {
  const workspaces = useSelector(userAccountSelectors.getUserAccountWorkspaces) ?? [];
  // The name is empty while the list isn't loaded or lacks this id; the question is shown all the
  // same.
  const name = workspaces.find(({ providerId }) => providerId === workspaceId)?.name ?? '';
  return (
    <ConfirmationModal
      isOpen
      title={__('Switch to %{name}?', { name })}
      description={__('This link belongs to one of your other workspaces.')}
      confirmButtonText={__('Switch')}
      cancelButtonText={__('Stay here')}
      onConfirm={onSwitch}
      onClose={onStay}
    />
  );
}
