/*
 * Shows a payment link as a QR code, with a heading that asks the client to scan it.
 */
import { __ } from '#src/checkout/texts.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { QrCode } from '#src/shared-ui/qr-code/QrCode.tsx';

export const PayByQrCode = ({ qrCodeLink }: { qrCodeLink: string }) => (
  <QrCode link={qrCodeLink}>
    <Text as="h2" font="header-l-semibold" align="center" qaType="step-title">
      {__('Scan to pay')}
    </Text>
  </QrCode>
);
