/*
 * Offers a template file to people who have no client list of their own to upload, and starts its
 * download from a link inside the sentence.
 */
import type { ReactNode } from 'react';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { __, html__ } from '#src/clients/texts.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

function downloadTemplate() {
  // Shown before the request starts, so that the click has a visible effect while the file is
  // being prepared. A failure is reported separately.
  toastService.addInfoToast(__('Download is being processed'));
  downloadFile(`${serviceAt('CUSTOMERS_API_URL')}/customer-imports/template`, {
    fileNameWithExtension: 'client_import_template.csv',
    withCredentials: true,
  }).catch(reportCustomersError);
}

/**
 * Supplies the link for the a element in the translated sentence, so translators can place it
 * where their language needs it.
 */
const tags = { a: (text: ReactNode) => <Link onAction={downloadTemplate} text={text} /> };

export const ImportTemplateHint = () => (
  <Text font="body-s-regular">
    {html__(
      'Don’t have a file? Fill our template with your client information and upload. <a>Download template</a>',
      {},
      tags,
    )}
  </Text>
);
