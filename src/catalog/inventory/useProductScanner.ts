import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { looksLikeGtin, useBarcodeScanner } from './barcodes.ts';

/** Hears scans, and tells of one that was misread. Other quick typing is no scan. */
export const useProductScanner = (onScan: (barcode: string) => unknown) =>
  useBarcodeScanner(onScan, (typed) => {
    if (looksLikeGtin(typed)) toastService.addErrorToast(__('The barcode couldn’t be read. Scan it again.'));
  });
