import { DownloadIcon } from '#src/design-icons/DownloadIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { useIsMobile, useIsTablet } from '#src/shared-ui/viewport/useIsMobile.ts';
import type { Statement } from './statements.ts';
import { useBillingDocumentDownload } from './useBillingDocumentDownload.ts';

type InvoiceDownloadActionProps = Pick<
  Statement,
  'invoiceExists' | 'invoiceDate' | 'year' | 'month' | 'billingDocumentType'
> & { merchantId?: string };

export function InvoiceDownloadAction({
  invoiceExists,
  invoiceDate,
  year,
  month,
  merchantId,
  billingDocumentType = 'invoice',
}: InvoiceDownloadActionProps) {
  const { downloadPdf, pending } = useBillingDocumentDownload();
  const isMobile = useIsMobile();
  const isTablet = useIsTablet();
  if (!invoiceExists) return invoiceDate && <Badge variant="warning" value={__('Pending')} />;
  return (
    <Button
      variant={isMobile && !isTablet ? 'tertiary' : 'secondary'}
      shape="pill"
      size="m"
      icon={DownloadIcon}
      isLabelHidden
      isPending={pending}
      onAction={() => downloadPdf({ year, month, merchantId, billingDocumentType })}
    >
      {__('Download')}
    </Button>
  );
}
