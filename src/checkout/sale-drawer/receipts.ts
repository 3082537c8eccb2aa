/*
 * Downloads, prints and emails the receipt of a sale. Download and print build their address with
 * the same helper, while email goes through the REST action of the point of sale.
 */
import { __ } from '#src/checkout/texts.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { Printer } from '#src/core/phone/printer.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { settings } from '#src/core/startup/settings.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { pointOfSalesApi } from './pointOfSalesApi.ts';

function documentUrl(saleId: string, name: string) {
  // In printReceipt this is caught and shown as a notice; in the download it rejects the promise.
  if (!settings.BRAMTIC_IFRAME_URL) throw new Error('The page’s settings name no host for receipts.');
  return `${settings.BRAMTIC_IFRAME_URL}/sales/${encodeURIComponent(saleId)}/${name}`;
}

/**
 * The id can be given to the hook or to the returned function, where the later one wins. Without
 * either, nothing happens.
 */
export const useDownloadSaleReceipt =
  (saleId?: string) =>
  async (id = saleId) => {
    if (!id) return;
    await downloadFile(documentUrl(id, 'pdf_receipt.pdf'), {
      fileNameWithExtension: `invoice_${id}.pdf`,
      withCredentials: true,
    });
  };

export async function printReceipt(saleId: string) {
  try {
    const response = await fetch(withCurrentWorkspace(documentUrl(saleId, 'receipt')), {
      credentials: 'include',
      headers: { 'Accept-Language': getCurrentLanguage() },
    });
    // fetch doesn't reject on an error status, so without this check the error page would be
    // printed.
    if (!response.ok) throw new Error(`The receipt answered ${response.status}.`);
    await Printer.printHtml({ html: await response.text() });
  } catch (error) {
    reportAndToastError(error, __('The receipt couldn’t be printed. Please try again.'));
  }
}

export const sendReceipt = (saleId: string, email: string, idempotencyKey: string) =>
  pointOfSalesApi.sendSaleEmail(saleId, {
    data: { type: 'send-email', attributes: { email, idempotencyKey } },
  });

/**
 * The stored value is a time in milliseconds. If there is none, the comparison is false and the
 * modal isn't snoozed.
 */
export const isTaxInvoiceModalSnoozed = () =>
  Date.now() < Number(STORAGE_KEYS.get(STORAGE_KEYS.dontShowTaxInvoiceModal));
