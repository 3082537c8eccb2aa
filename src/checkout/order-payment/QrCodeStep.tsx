import type { ReactNode } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { QrCodeFailure } from '#src/shared-ui/qr-code/QrCode.tsx';
import { PayByQrCode } from './PayByQrCode.tsx';
import { PaymentStepLayout } from './PaymentStepLayout.tsx';
import { usePaymentToken } from './usePaymentToken.ts';

interface QrCodeStepProps {
  paymentId: string | null;
  description?: string;
  /** The button to leave this step. */
  children: ReactNode;
}

export function QrCodeStep({ paymentId, description, children }: QrCodeStepProps) {
  const { link, error, retry } = usePaymentToken({ paymentId });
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
