/*
 * Asks for confirmation before the account is deleted, and deletes nothing itself: confirming only
 * redirects to the address where the deletion takes place. The modal route wrapper supplies
 * closeModal, which cancelling or dismissing the dialog calls.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * Serves both as the key of the modal route and as the dialog's qaType, so a change here affects
 * both.
 */
const KEY = 'delete-employee-user-account-modal';

const DeleteEmployeeUserAccount = ({ closeModal }: RoutedModalProps) => (
  <ConfirmationModal
    isOpen
    qaType={KEY}
    title={__('Delete account?')}
    description={html__(
      'If you just want to leave a workspace, you can do this within the <a>workspace list</a>.',
      {},
      {
        // The words inside the translated sentence's a tag arrive as text, so translators can
        // place the link wherever their grammar needs it.
        a: (text) => <Link variant="quiet" text={text} linkTo={ACCOUNT_ROUTES.WORKSPACES} />,
      },
    )}
    confirmButtonText={__('Delete')}
    confirmButtonVariant="destructive"
    onConfirm={() => redirectTo(ACCOUNT_ROUTES.DELETE_ACCOUNT)}
    cancelButtonText={__('Go back')}
    onClose={() => closeModal()}
  />
);
DeleteEmployeeUserAccount.displayName = 'UserAccounts.DeleteEmployeeUserAccountModal';

export const DeleteEmployeeUserAccountModal = createModalRoute(DeleteEmployeeUserAccount, KEY);
