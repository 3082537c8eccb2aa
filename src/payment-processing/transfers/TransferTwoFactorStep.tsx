/*
 * Asks for the verification code once the token of the confirmation is there, and shows a centred
 * spinner until then. The dialog reports success and closing through its callbacks. A failure
 * caught by the boundary around it counts as closing, so the caller has just two outcomes to
 * handle.
 */
import { LoadableTwoFactorAuth } from '#src/accounts/two-factor/LoadableTwoFactorAuth.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { Spinner } from '#src/design-system/feedback/Spinner.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/payment-processing/texts.ts';

const middle = css({ display: 'grid', placeItems: 'center', minHeight: '[50vh]' });

interface TransferTwoFactorStepProps {
  /** The token of the confirmation that the server has started. */
  token: string | undefined;
  /** What the code confirms. */
  purpose: string;
  onSuccess: () => void;
  onClose: () => void;
}

/**
 * An empty token counts as none and shows the spinner too.
 */
export const TransferTwoFactorStep = ({ token, purpose, onSuccess, onClose }: TransferTwoFactorStepProps) =>
  token ? (
    <AsideBoundary onFailure={onClose}>
      <LoadableTwoFactorAuth
        token={token}
        purpose={purpose}
        onSuccess={onSuccess}
        onClose={onClose}
        title={__('Enter verification code')}
      />
    </AsideBoundary>
  ) : (
    <div className={middle}>
      <Spinner size="5xl" />
    </div>
  );
