/*
 * Renders the download buttons for one billing document, or a "Pending" badge while it does not
 * exist yet. The hook keeps separate pending states for the PDF and the XML, so each button shows
 * only its own progress.
 */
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
> & { merchantId?: string; hasXml?: boolean };

export function InvoiceDownloadAction({
  invoiceExists,
  invoiceDate,
  year,
  month,
  merchantId,
  billingDocumentType = 'invoice',
  hasXml = false,
}: InvoiceDownloadActionProps) {
  const { downloadPdf, pending, downloadXml, pendingXml } = useBillingDocumentDownload();
  const isMobile = useIsMobile();
  const isTablet = useIsTablet();
  // An invoice date without an invoice means it is still to come, hence the badge; with neither,
  // no badge or button appears.
  if (!invoiceExists) return invoiceDate && <Badge variant="warning" value={__('Pending')} />;
  // A viewport can count as mobile and tablet at once, so the quieter variant is kept for mobile
  // without tablet. The const assertion keeps the literal types the button props need.
  const look = {
    variant: isMobile && !isTablet ? 'tertiary' : 'secondary',
    shape: 'pill',
    size: 'm',
  } as const;
  // Holds the fields both downloads share; the type falls back to 'invoice' when the caller gives
  // none.
  const paper = { year, month, billingDocumentType };
  return (
    <>
      {hasXml && (
        <Button {...look} isPending={pendingXml} onAction={() => downloadXml(paper)}>
          {__('XML')}
        </Button>
      )}
      <Button
        {...look}
        icon={DownloadIcon}
        isLabelHidden
        isPending={pending}
        onAction={() => downloadPdf({ ...paper, merchantId })}
      >
        {__('Download')}
      </Button>
    </>
  );
}
