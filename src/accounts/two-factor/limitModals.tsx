/*
 * The screens shown when a limit on codes is reached. Both take their actions from the flow
 * context, so they work inside a run, where the dialog provides it, and outside one, where
 * `CodeLimitModal` provides a small context of its own.
 */
import { __ } from '#src/accounts/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TWO_FACTOR_QA, TwoFactorModal } from './TwoFactorModal.tsx';
import { type CodeLimit, TwoFactorAuthFlowContext, useTwoFactorAuthFlow } from './useTwoFactorAuthFlow.ts';

/**
 * The button sends nothing itself. It returns to the choice of channel, and picking one there
 * requests the new code.
 */
export function TooManyFailedAttemptsModal() {
  const { setActiveState } = useTwoFactorAuthFlow();
  return (
    <TwoFactorModal
      title={__('Too many failed attempts')}
      description={__('The approval code was entered incorrectly too many times.')}
      qaType={TWO_FACTOR_QA.TOO_MANY_ATTEMPTS_ERROR_MODAL}
    >
      <Button size="l" isFull onAction={() => setActiveState('METHOD_SELECTION')}>
        {__('Resend code')}
      </Button>
    </TwoFactorModal>
  );
}

/**
 * Offers no retry, because another request would meet the same limit; closing is the only action.
 */
export function TooManyCodeRequestsModal() {
  const { closeTwoFactorAuth } = useTwoFactorAuthFlow();
  return (
    <TwoFactorModal
      title={__('Too many code requests')}
      description={__('You can try again in 60 minutes')}
      qaType={TWO_FACTOR_QA.TOO_MANY_CHALLENGES_ERROR_MODAL}
    >
      <Button size="l" isFull onAction={closeTwoFactorAuth}>
        {__('Close')}
      </Button>
    </TwoFactorModal>
  );
}

interface CodeLimitModalProps {
  limit: CodeLimit;
  /**
   * Falls back to `onClose`, so without a choice of channel the "Resend code" button just closes
   * the screen.
   */
  onChooseChannel?: () => void;
  onClose: () => void;
}

/** The screens for reached limits, for a code outside a two-factor run. */
export const CodeLimitModal = ({ limit, onClose, onChooseChannel = onClose }: CodeLimitModalProps) => (
  <TwoFactorAuthFlowContext value={{ setActiveState: onChooseChannel, closeTwoFactorAuth: onClose }}>
    {limit === 'TOO_MANY_ATTEMPTS' ? <TooManyFailedAttemptsModal /> : <TooManyCodeRequestsModal />}
  </TwoFactorAuthFlowContext>
);
