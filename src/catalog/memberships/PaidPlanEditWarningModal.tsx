/*
 * Asks for confirmation before a membership is edited and says that those already sold stay as
 * they are. It is open whenever it is rendered, so the parent closes it by no longer rendering it.
 */
import { p__ } from '#src/catalog/texts.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';

interface PaidPlanEditWarningModalProps {
  onModalClose: () => void;
  onSubmitEditPaidPlan: () => unknown;
}

export const PaidPlanEditWarningModal = ({
  onModalClose,
  onSubmitEditPaidPlan,
}: PaidPlanEditWarningModalProps) => (
  <ConfirmationModal
    isOpen
    qaType="paid-plan-template-edit-warning-modal"
    title={p__('paid_plans', 'Edit membership')}
    description={p__('paid_plans', 'Memberships that have been sold will not be changed.')}
    confirmButtonText={p__('paid_plans', 'Edit')}
    confirmButtonVariant="destructive"
    cancelButtonText={p__('paid_plans', 'Go back')}
    onConfirm={onSubmitEditPaidPlan}
    onClose={onModalClose}
  />
);
