import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shell/texts.ts';

interface ProviderSwitchModalProps {
  workspaceId: string;
  onSwitch: () => unknown;
  onStay: () => void;
}

/** A link leads into another workspace, and leaving this one may not be what the person wants. */
export default function ProviderSwitchModal({ workspaceId, onSwitch, onStay }: ProviderSwitchModalProps) {
  const workspaces = useSelector(userAccountSelectors.getUserAccountWorkspaces) ?? [];
  const name = workspaces.find(({ providerId }) => providerId === workspaceId)?.name ?? '';
  return (
    <ConfirmationModal
      isOpen
      title={__('Switch to %{name}?', { name })}
      description={__('This link belongs to another of your workspaces.')}
      confirmButtonText={__('Switch')}
      cancelButtonText={__('Stay here')}
      onConfirm={onSwitch}
      onClose={onStay}
    />
  );
}
