/*
 * Takes one CSV file, uploads it to storage and asks the server which columns it contains. From
 * the answer it guesses a mapping, hands everything to the wizard through onUploaded and picks the
 * next step: column matching if something is unclear, otherwise straight to the preview. The
 * percentage is both the progress shown and the sign that an upload is under way. A template with
 * the expected column names can be downloaded as well.
 */
import { useState } from 'react';
import { handleInventoryError, inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { csvStyleOf, hasRepeatedColumns, isCsvFile, writeCsv } from '#src/core/files/csv.ts';
import { exportFile } from '#src/core/files/exportFile.ts';
import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { CsvUploader } from '#src/shared-ui/csv-import/CsvUploader.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import {
  getImportColumnLabel,
  guessImportMapping,
  type ImportValues,
  toColumnKey,
  validateImportColumnMapping,
} from './importColumns.ts';
import { PRODUCT_IMPORT_COLUMNS } from '#src/catalog/wire.ts';

interface Headers {
  data: { attributes: { availableColumns: string[]; fileColumns: string[] } };
}

interface UploadedHeaders {
  newFile: File;
  newFilePath: string;
  quorvelHeaders: readonly string[];
  newFileHeaders: readonly string[];
}

const presign = () => ({
  payload: inventoryRequest('presigns', {}),
  action: inventoryApi.createInventoryProductImportPresign,
});
/**
 * Writes a single row of column labels in the page's language. Read back in the same language,
 * these names count as the application's own in handleImportFileHeaders.
 */
const saveTemplate = () =>
  exportFile(writeCsv([PRODUCT_IMPORT_COLUMNS.map(getImportColumnLabel)], csvStyleOf(getCurrentLanguage())), {
    fileName: `${__('Products')}.csv`,
    contentType: 'text/csv',
  });

export function UploadStep({ onUploaded }: { onUploaded: (values: ImportValues) => void }) {
  const { goTo } = useWizardContext();
  const [percentage, setPercentage] = useState<number>();

  function handleImportFileHeaders({
    newFile,
    newFilePath,
    quorvelHeaders,
    newFileHeaders,
  }: UploadedHeaders) {
    // Checked first, since the mapping refers to columns by name and two equal names couldn't be
    // told apart. Nothing is stored and the user stays on this step.
    if (hasRepeatedColumns(newFileHeaders))
      return toastService.addErrorToast(
        __('Your file contains duplicated column names. Please rename them and upload again.'),
      );
    // Columns without a name can't be chosen in the mapping, so they are dropped before guessing.
    const fileHeaders = newFileHeaders.filter(Boolean);
    const mapping = guessImportMapping(quorvelHeaders, fileHeaders);
    // Holds both the keys and the translated labels in key form. A header "Product Name" becomes
    // "product_name" and is found. "Artikel" may well be guessed correctly, but unless it is also
    // the page's label, the user is asked to check it.
    const ownNames = [...quorvelHeaders, ...quorvelHeaders.map(getImportColumnLabel).map(toColumnKey)];
    const needsHeaderMatching =
      !fileHeaders.every((name) => ownNames.includes(toColumnKey(name))) ||
      // Without a brand every row would be faulty; better said once, where a column can be chosen for it.
      quorvelHeaders.some((column) => validateImportColumnMapping(mapping, column));
    // Comes before the step change, because the next steps are ready only once the values are set.
    onUploaded({
      file: newFile,
      filePath: newFilePath,
      fileHeaders,
      needsHeaderMatching,
      quorvelHeadersToFileHeadersMap: mapping,
    });
    goTo(needsHeaderMatching ? 'validate' : 'preview');
  }

  async function upload(file: File) {
    const uploaded = await uploadWithPresign([file], presign, {
      // The share is a fraction, so 0.25 is shown as 25 percent.
      onProgress: (_, share) => setPercentage(share * 100),
    }).catch((error: unknown) => reportAndToastError(error, __('Upload failed, please try again.')));
    // Without a result there is no file key, so the headers aren't requested. The failure has
    // already been reported by the catch above.
    if (!uploaded) return;
    const filePath = uploaded[0]!.id;
    const { body } = await inventoryApi.readInventoryProductImportAvailableHeaders<Headers>({
      filePath,
      updateStore: false,
    });
    const { availableColumns, fileColumns } = body.data.attributes;
    handleImportFileHeaders({
      newFile: file,
      newFilePath: filePath,
      quorvelHeaders: availableColumns.map(toColumnKey),
      newFileHeaders: fileColumns,
    });
  }

  async function onImportFileChange([file, ...others]: File[]) {
    // Compared with undefined and not tested for truth, as 0 already means that an upload has
    // begun.
    if (!file || percentage !== undefined) return;
    // Several files are refused with a message; quietly taking the first could import the wrong
    // one.
    if (others.length) return toastService.addErrorToast(__('Please import only one file'));
    if (!isCsvFile(file)) return toastService.addErrorToast(__('File must be in CSV format'));
    setPercentage(0);
    await upload(file).catch(handleInventoryError);
    // Reached after success and after a handled failure alike, which makes the uploader usable
    // again.
    setPercentage(undefined);
  }

  return (
    <WizardStepFrame
      title={__('Upload your file')}
      subtitle={__('One product per row, with at least a name, brand and category.')}
      nextButton={null}
    >
      <CsvUploader
        multiple
        isLoading={percentage !== undefined}
        loadingPercentage={percentage}
        onChange={(files) => void onImportFileChange(files)}
      />
      <div>
        <Button variant="secondary" onAction={saveTemplate}>
          {__('Download template')}
        </Button>
      </div>
    </WizardStepFrame>
  );
}
