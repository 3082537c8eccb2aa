/*
 * Gets the link for a payment and shows it as a QR code, with a description and the button passed
 * in by the caller. If no link can be loaded, a failure with a retry takes the place of the code.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { QrCodeFailure, QrCode } from '#src/shared-ui/qr-code/QrCode.tsx';
import { PaymentStepLayout } from './PaymentStepLayout.tsx';
import { usePaymentToken } from './usePaymentToken.ts';

/**
 * The heading goes inside the QR code component, so it isn't shown when the failure replaces the
 * code.
 */
const PayByQrCode = ({ qrCodeLink }: { qrCodeLink: string }) => (
  <QrCode link={qrCodeLink}>
    <Text as="h2" font="header-l-semibold" align="center" qaType="step-title">
      {__('Scan to pay')}
    </Text>
  </QrCode>
);

interface QrCodeStepProps {
  /**
   * Null as long as the transaction has no electronic payment method.
   */
  paymentId: string | null;
  description?: string;
  /** The button to leave this step. */
  children: ReactNode;
}

export function QrCodeStep({ paymentId, description, children }: QrCodeStepProps) {
  const { link, error, retry } = usePaymentToken({ paymentId });
  // The failure needs both an error and a missing link. If an error comes while a link is present,
  // the code stays on screen and the client can go on scanning.
  return (
    <PaymentStepLayout>
      <PaymentStepLayout.Icon>
        {error && !link ? <QrCodeFailure onRetry={retry} /> : <PayByQrCode qrCodeLink={link} />}
      </PaymentStepLayout.Icon>
      <PaymentStepLayout.Content>
        <Text
          color="neutralFaded"
          align="center"
          qaType="step-description"
          css={{ marginBlockStart: '-200' }}
        >
          {description}
        </Text>
      </PaymentStepLayout.Content>
      <PaymentStepLayout.Actions>{children}</PaymentStepLayout.Actions>
    </PaymentStepLayout>
  );
}
