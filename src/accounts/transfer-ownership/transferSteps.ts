/*
 * Defines the order, address and view of each step in the transfer wizard, and counts progress
 * over the steps that show it.
 */
import {
  IntroStep,
  ReviewAndConfirmStep,
  SelectNewOwnerStep,
  SelectPermissionRoleStep,
  SuccessStep,
} from './transferStepViews.tsx';

/**
 * The order matters, as dueStep works with positions. The review and the code step share a
 * component, so the review stays in place when the dialog opens.
 */
export const TRANSFER_OWNERSHIP_STEPS = [
  { id: 'INTRO', url: 'intro', component: IntroStep, showsProgress: true },
  { id: 'SELECT_NEW_OWNER', url: 'select-new-owner', component: SelectNewOwnerStep, showsProgress: true },
  {
    id: 'SELECT_PERMISSION_ROLE',
    url: 'select-permission-role',
    component: SelectPermissionRoleStep,
    showsProgress: true,
  },
  {
    id: 'REVIEW_AND_CONFIRM',
    url: 'review-and-confirm',
    component: ReviewAndConfirmStep,
    showsProgress: true,
  },
  { id: 'TWO_FACTOR_AUTH', url: 'two-factor-auth', component: ReviewAndConfirmStep, showsProgress: false },
  { id: 'SUCCESS', url: 'success', component: SuccessStep, showsProgress: false },
] as const;

export type TransferStepId = (typeof TRANSFER_OWNERSHIP_STEPS)[number]['id'];

const COUNTED = TRANSFER_OWNERSHIP_STEPS.filter(({ showsProgress }) => showsProgress);

/**
 * The third step gives 3 of 4; an uncounted or unknown step gives 0.
 */
export const useTransferStepProgress = (stepId: string | null) => ({
  currentStep: COUNTED.findIndex(({ id }) => id === stepId) + 1,
  totalSteps: COUNTED.length,
});
