/*
 * Splits the export choice in two: email navigates to the modal route that holds the form, while
 * the other formats go to startDownload. FileDownload runs the download config built by
 * useReportExport and reports isDownloading, which the dropdown shows as pending.
 */
import { FileDownload } from '#src/shared-ui/file-download/FileDownload.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { EXPORT_FORMAT } from '#src/shared-ui/list-toolbar/exportFormats.ts';
import { SendReportToEmailModal } from './SendReportToEmailModal.ts';
import { useReportExport } from './useReportExport.ts';

const { CSV, XLSX, PDF, EMAIL } = EXPORT_FORMAT;

/** Exports a report as a file or by email. */
export const ExportMenu = () => (
  <FileDownload config={useReportExport().download}>
    {({ startDownload, isDownloading }) => (
      <ExportOptionsDropdown
        exportFormats={[CSV, XLSX, PDF, EMAIL]}
        isPending={isDownloading}
        enqueue={(format) => (format === EMAIL ? SendReportToEmailModal.navigateTo() : startDownload(format))}
      />
    )}
  </FileDownload>
);
