import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { appI18n } from '#src/localisation/texts/appI18n.ts';

const { p__ } = appI18n;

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
