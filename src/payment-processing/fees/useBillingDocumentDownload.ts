/*
 * Names billing documents for use within a sentence and downloads them. The PDF and the XML share
 * one request function and differ in path, extension and pending flag, so each can show its own
 * progress.
 */
import { useState } from 'react';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { __, p__ } from '#src/payment-processing/texts.ts';
import type { BillingDocumentType } from '#src/payment-processing/wire.ts';

/**
 * Both names are translated at each call; a type outside the two falls back to the general name.
 */
export const nameBillingDocument = (type: BillingDocumentType) =>
  ({ invoice: __('invoice'), 'credit-note': __('credit note') })[type] ?? __('billing document');

interface BillingDocument {
  year: number;
  month: number;
  /** Without it, the current workspace's. */
  merchantId?: string;
  billingDocumentType: BillingDocumentType;
}

/** Downloads the platform's invoice or credit note of a month. After a failure, it shows the error itself. */
export function useBillingDocumentDownload() {
  const [pending, setPending] = useState(false);
  const [pendingXml, setPendingXml] = useState(false);

  // Reports a failure and doesn't throw it again, so the functions below go on to reset their
  // flags without a try of their own.
  async function download(
    { year, month, merchantId, billingDocumentType: type }: BillingDocument,
    { path, extension }: { path: string; extension: string },
  ) {
    // The id is spread in only if there is one, since URLSearchParams would turn undefined into
    // the word "undefined".
    const query = new URLSearchParams({
      year: String(year),
      month: String(month),
      'billing-document-type': type,
      ...(merchantId && { __pid: merchantId }),
    });
    try {
      // For the invoice of March 2024 the file is called quorvel-invoice-3-2024.pdf; the month has
      // no leading zero.
      await downloadFile(`${serviceAt('LEGACY_API_URL')}/billings/${path}?${query}`, {
        fileNameWithExtension: `quorvel-${type}-${month}-${year}.${extension}`,
        withCredentials: true,
      });
    } catch (error) {
      const message = p__(
        'Not generating the correct document type, which is either invoice or credit note',
        'We couldn’t generate this %{billingDocumentType} at the moment. Try again later.',
        { billingDocumentType: nameBillingDocument(type) },
      );
      reportAndToastError(error, message);
    }
  }

  async function downloadPdf(paper: BillingDocument) {
    setPending(true);
    await download(paper, { path: 'quorvel-invoice', extension: 'pdf' });
    setPending(false);
  }
  async function downloadXml(paper: Omit<BillingDocument, 'merchantId'>) {
    setPendingXml(true);
    await download(paper, { path: 'quorvel-invoice-xml', extension: 'xml' });
    setPendingXml(false);
  }

  return { downloadPdf, pending, downloadXml, pendingXml };
}
