/*
 * Supplies FileDownload with the four callbacks for exporting one month's fee activity: start
 * requests the report and returns its id, status looks that id up, complete downloads the file and
 * error shows a toast. The child decides how the action looks.
 */
import type { ComponentProps } from 'react';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { createExport, readExportStatus } from '#src/core/files/reportsApi.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { FEE_ACTIVITY_REPORT } from '#src/payment-processing/wire.ts';
import {
  type ExportConfig,
  type ExportResult,
  FileDownload,
} from '#src/shared-ui/file-download/FileDownload.tsx';

const FORMAT = 'xlsx';

interface FeeActivityExportProps extends Pick<ComponentProps<typeof FileDownload<string>>, 'children'> {
  month: number;
  year: number;
  /** Only for another workspace than the current one. */
  merchantId?: string;
}

/** Gives its child a way to download a month's charges. */
export function FeeActivityExport({ month, year, merchantId, children }: FeeActivityExportProps) {
  // The same context goes to both start and status, so the report is looked up in the workspace it
  // was created in. Without a merchantId it is empty and adds nothing.
  const whose = merchantId ? { __pid: merchantId } : {};
  // The type differs by month: March 2024, passed as 2024 and 3, ends in "-2024-3", without zero
  // padding.
  const config: ExportConfig<string> = {
    type: `${FEE_ACTIVITY_REPORT}-${year}-${month}`,
    async start() {
      toastService.addInfoToast(__('Export is being processed'));
      const request = {
        export_format: FORMAT,
        month: String(month),
        report: FEE_ACTIVITY_REPORT,
        year: String(year),
      };
      return (await createExport<{ id: string }>(request, whose)).body.id;
    },
    async status(id) {
      const { status, url } = (await readExportStatus<ExportResult>(id, whose)).body;
      return { status, url };
    },
    complete({ url }) {
      // A finished export may still lack a url, and throwing here keeps downloadFile from being
      // called without one.
      if (!url) throw new Error('The finished export has no address.');
      return downloadFile(url, {
        fileNameWithExtension: `quorvel_fee_activity_${year}_${month}.${FORMAT}`,
        withCredentials: true,
      });
    },
    error: () =>
      toastService.addErrorToast(__('We couldn’t generate this report at the moment. Try again later.')),
  };
  return <FileDownload config={config}>{children}</FileDownload>;
}
