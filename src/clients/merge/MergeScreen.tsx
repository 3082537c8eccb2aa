/*
 * Gives the merge pages a common frame: an open full-screen modal with a title, a column for the
 * content and an optional footer.
 */
import type { ReactNode } from 'react';
import { CLIENTS_PATHS } from '#src/clients/paths.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { FullScreenModal } from '#src/design-system/modal/FullScreenModal.tsx';

export const backToList = () => navigateBack(CLIENTS_PATHS.LIST, { strict: true });

interface MergeScreenProps {
  /**
   * Serves the modal and its header alike, so both ways of closing do the same. Without it they
   * lead back to the client list.
   */
  onClose?: () => unknown;
  /**
   * Without an action there is no footer at all.
   */
  action?: ReactNode;
  children: ReactNode;
}

export const MergeScreen = ({ onClose = backToList, action, children }: MergeScreenProps) => (
  <FullScreenModal isOpen disableAnimations width="narrow" onClose={onClose}>
    <FullScreenModal.Header title={__('Merge clients')} onClose={onClose} />
    <FullScreenModal.Container>
      <div className={fieldColumn}>{children}</div>
    </FullScreenModal.Container>
    {action && <FullScreenModal.Footer>{action}</FullScreenModal.Footer>}
  </FullScreenModal>
);
