import { useState } from 'react';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { settings } from '#src/core/startup/settings.ts';
import { __, p__ } from '#src/payment-processing/texts.ts';
import type { BillingDocumentType } from '#src/payment-processing/wire.ts';

export const nameBillingDocument = (type: BillingDocumentType) =>
  ({ invoice: __('invoice'), 'credit-note': __('credit note') })[type] ?? __('billing document');

interface BillingDocument {
  year: number;
  month: number;
  /** Without it, the current workspace's. */
  merchantId?: string;
  billingDocumentType: BillingDocumentType;
}

/** Saves the platform's invoice or credit note of a month, and tells of a failure itself. */
export function useBillingDocumentDownload() {
  const [pending, setPending] = useState(false);

  async function downloadPdf({ year, month, merchantId, billingDocumentType: type }: BillingDocument) {
    const query = new URLSearchParams({
      year: String(year),
      month: String(month),
      'billing-document-type': type,
      ...(merchantId && { __pid: merchantId }),
    });
    setPending(true);
    try {
      await downloadFile(`${settings.LEGACY_API_URL}/billings/quorvel-invoice?${query}`, {
        fileNameWithExtension: `quorvel-${type}-${month}-${year}.pdf`,
        withCredentials: true,
      });
    } catch (error) {
      const message = p__(
        'Not generating the correct document type, which is either invoice or credit note',
        "We couldn't generate this %{billingDocumentType} at the moment. Try again later.",
        { billingDocumentType: nameBillingDocument(type) },
      );
      reportAndToastError(error, message);
    } finally {
      setPending(false);
    }
  }

  return { downloadPdf, pending };
}
