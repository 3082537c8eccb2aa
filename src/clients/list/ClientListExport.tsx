/*
 * Exports the client list in stages that it hands to FileDownload as a config: start orders the
 * export, status asks for its state by id, and complete downloads the result from its URL. The
 * format chosen at the start is needed again at the end, for the file's name.
 */
import { type ComponentProps, useRef } from 'react';
import { __ } from '#src/clients/texts.ts';
import { CLIENT_LIST_REPORT } from '#src/clients/wire.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { createExport, readExportStatus } from '#src/core/files/reportsApi.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import {
  type ExportConfig,
  type ExportResult,
  FileDownload,
} from '#src/shared-ui/file-download/FileDownload.tsx';

async function startClientListExport(exportFormat: string) {
  const { body } = await createExport<{ id: string }>(
    { report: CLIENT_LIST_REPORT, exportFormat, dateRange: 'all' },
    {},
  );
  // The status calls ask with this id.
  return body.id;
}

async function readClientListExportStatus(id: string): Promise<ExportResult> {
  const { status, url } = (await readExportStatus<ExportResult>(id)).body;
  return { status, url };
}

/** Gives its child a function that saves all clients as a file. */
export function ClientListExport({
  children,
}: Pick<ComponentProps<typeof FileDownload<string>>, 'children'>) {
  const { today } = useBusinessFormats();
  // Carries the format from start to complete. It is a ref because nothing on the page shows it,
  // so setting it needs no new render.
  const format = useRef('');
  const config: ExportConfig<string> = {
    type: CLIENT_LIST_REPORT,
    start(chosen) {
      format.current = chosen;
      toastService.addInfoToast(__('Export is being processed'));
      return startClientListExport(chosen);
    },
    status: readClientListExportStatus,
    complete({ url }) {
      // The result may lack a URL, and without this check the download would be tried with none.
      if (!url) throw new Error('The finished export has no address.');
      // The date is read on completion, so an export that runs past midnight bears the later one.
      const fileNameWithExtension = `export_customer_list_${today()}.${format.current}`;
      return downloadFile(url, { fileNameWithExtension, withCredentials: true });
    },
    error: () =>
      toastService.addErrorToast(__('We couldn’t generate this report at the moment. Try again later.')),
  };
  return <FileDownload config={config}>{children}</FileDownload>;
}
