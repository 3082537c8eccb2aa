import { downloadFile } from '#src/core/files/downloadFile.ts';
import { readExportStatus } from '#src/core/files/reportsApi.ts';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { useReportContext } from '#src/reports/report/ReportContext.tsx';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import type { ExportConfig, ExportResult } from '#src/shared-ui/file-download/FileDownload.tsx';
import { exportReport, exportReportToEmail } from './exports.graphql.ts';

const EXPORT_TYPES = { pdf: 'PDF', xlsx: 'XLSX', csv: 'CSV' } as const;
export type ReportFileFormat = keyof typeof EXPORT_TYPES;

interface ReportExport extends ExportResult {
  id: string;
  errorCode?: string | null;
}

/** A code means failure even in an answer that succeeded. */
function fileOf(answer: ReportExport) {
  if (answer.errorCode) throw new Error(answer.errorCode);
  return answer;
}

interface Maker {
  /** One key for each report, so that the same file isn't created twice at the same time. */
  type: string;
  make: (format: ReportFileFormat) => Promise<ReportExport>;
}

function downloadOf({ type, make }: Maker): ExportConfig<ReportFileFormat> {
  let answer: ReportExport;
  return {
    type,
    async start(format) {
      answer = fileOf(await make(format));
      return answer.id;
    },
    // Most files are there at once.
    status: async (id) =>
      answer.status === 'PROCESSING' ? (await readExportStatus<ExportResult>(id)).body : answer,
    complete({ url }) {
      if (!url) throw new Error('The finished file has no address.');
      // The service names the file after the days and the filters.
      return downloadFile(url, { withCredentials: true });
    },
    error: appErrorHandler({
      toastMessage: __('We couldn’t generate this report at the moment. Try again later.'),
    }),
  };
}

/** Exports the report as the page shows it, as a file or by email. */
export function useReportExport() {
  const { reportId, question, choices } = useReportContext();
  const { advancedFiltersCode, ...asked } = question;
  const request = {
    ...asked,
    predefinedReportCustomisation: {
      sections: choices.map(({ section, shownItems, hiddenItems }) => ({
        section,
        shownItems: [...shownItems],
        hiddenItems: [...hiddenItems],
      })),
    },
  };
  const download = downloadOf({
    type: `report-${reportId}`,
    make: async (format) =>
      (await writeReporting(exportReport, { ...request, type: EXPORT_TYPES[format], advancedFiltersCode }))
        .exportReport,
  });

  return {
    download,
    hasAdvancedFilters: Boolean(advancedFiltersCode),
    /** One mail to all of them, without the advanced filters. */
    async exportReportToEmailAction(chosen: ReportFileFormat, recipients: readonly string[]) {
      const type = EXPORT_TYPES[chosen];
      const { exportReportToEmail: sent } = await writeReporting(exportReportToEmail, {
        ...request,
        type,
        recipients: [...recipients],
      });
      return fileOf(sent);
    },
  };
}
