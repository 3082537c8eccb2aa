/*
 * Exports the wallet's activity in a chosen format and saves the finished file. `FileDownload` is
 * given the steps: create the export, read its status by id, then download from its address or
 * report an error.
 */
import { useRef } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { WALLET_EXPORT_FORMATS, type WalletExportFormat } from '#src/payment-processing/wallet/wire.ts';
import { type ExportConfig, FileDownload } from '#src/shared-ui/file-download/FileDownload.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { type AskedEntries, createWalletExport, readWalletExport } from './walletEntries.ts';

const FORMATS = Object.values(WALLET_EXPORT_FORMATS);

/** Saves exactly the entries that the same filters show, those of later pages included. */
export function WalletFileDownload({ asked }: { asked: AskedEntries }) {
  const { today } = useBusinessFormats();
  // A ref, because the choice made at the start is needed again when the file is named, and
  // changing it needs no render.
  const format = useRef<WalletExportFormat>(WALLET_EXPORT_FORMATS.CSV);
  const config: ExportConfig<WalletExportFormat> = {
    type: `wallet-activity-${asked.walletId}`,
    // The format is noted before the export is requested, so it is in place whenever `complete`
    // runs.
    start(chosen) {
      format.current = chosen;
      return createWalletExport(asked, chosen);
    },
    status: (id) => readWalletExport(id, asked),
    complete({ url }) {
      // A finished export without an address can't be saved, so it is raised as an error instead
      // of passing for a download.
      if (!url) throw new Error('The finished export has no address.');
      // The extension comes from the noted format, as `complete` is given just the export's
      // result.
      const fileNameWithExtension = `${__('Wallet activity')} ${today()}.${format.current}`;
      return downloadFile(url, { fileNameWithExtension, withCredentials: true });
    },
    error: () => toastService.addErrorToast(__('The activity couldn’t be exported. Try again later.')),
  };
  return (
    <FileDownload config={config}>
      {({ startDownload, isDownloading }) => (
        <ExportOptionsDropdown
          buttonSize="m"
          exportFormats={FORMATS}
          enqueue={(chosen) => startDownload(chosen as WalletExportFormat)}
          isPending={isDownloading}
        />
      )}
    </FileDownload>
  );
}
