import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { looksLikeGtin, useBarcodeScanner } from './barcodes.ts';

/** Calls back for each scanned barcode, and warns if one was misread. Other fast typing is ignored. */
export const useProductScanner = (onScan: (barcode: string) => unknown) =>
  useBarcodeScanner(onScan, (typed) => {
    if (looksLikeGtin(typed)) toastService.addErrorToast(__('The barcode couldn’t be read. Scan it again.'));
  });
