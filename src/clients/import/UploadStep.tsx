/*
 * Takes one CSV file from the user, checks and parses it, and passes it on with its rows. read
 * does the checking and gives either the chosen file or a message; take shows the message or
 * stores the file and moves the wizard on.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { LARGEST_CLIENT_FILE } from '#src/clients/wire.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import {
  BrokenCsvError,
  type CsvTable,
  hasRepeatedColumns,
  isCsvFile,
  readCsvFile,
} from '#src/core/files/csv.ts';
import { CsvUploader } from '#src/shared-ui/csv-import/CsvUploader.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { ImportTemplateHint } from './ImportTemplateHint.tsx';

/**
 * The table serves the matching and the preview in the browser; the import itself is started with
 * the file.
 */
export interface ChosenFile {
  file: File;
  table: CsvTable;
}

/** The file with its rows, or what is wrong with it. */
async function read(file: File, countryCode?: string): Promise<ChosenFile | string> {
  if (!isCsvFile(file)) return __('Choose a CSV file. Any spreadsheet program can save one.');
  // The size is checked before the content is read. The message states the limit as fixed text, so
  // it has to change together with the constant.
  if (file.size > LARGEST_CLIENT_FILE)
    return __('The file is larger than 10 MB. Split it and import each part.');
  try {
    const table = await readCsvFile(file, countryCode);
    if (!table.rows.length) return __('The file has no clients below its first row.');
    // A mapping refers to columns by name, so two equal names couldn't be told apart.
    if (hasRepeatedColumns(table.columns))
      return __('Two columns have the same name. Rename one and choose the file again.');
    return { file, table };
  } catch (error) {
    return error instanceof BrokenCsvError
      ? __('The file is missing a closing quotation mark. Add it and choose the file again.')
      : __('The file couldn’t be read. Please choose another one.');
  }
}

export function UploadStep({
  chosen,
  onChoose,
}: {
  chosen?: ChosenFile;
  onChoose: (chosen: ChosenFile) => void;
}) {
  const { goToNext } = useWizardContext();
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const [error, setError] = useState('');
  const [isReading, setReading] = useState(false);

  async function take(files: File[]) {
    // An empty selection leaves the current choice and message as they are.
    if (!files.length) return;
    setReading(true);
    const result = files.length > 1 ? __('Choose one file at a time.') : await read(files[0]!, countryCode);
    setReading(false);
    if (typeof result === 'string') {
      setError(result);
      return;
    }
    // The choice is handed over before the wizard moves, since PreviewStep can't render without
    // it.
    onChoose(result);
    goToNext();
  }

  return (
    <WizardStepFrame
      title={__('Upload your client list')}
      subtitle={__('One client per row, with the column names in the first row.')}
      onSubmit={() => (chosen ? goToNext() : setError(__('Choose a file first.')))}
    >
      <div className={fieldColumn}>
        <CsvUploader
          details={chosen?.file.name}
          error={error || undefined}
          isLoading={isReading}
          onChange={(files) => void take(files)}
        />
        <ImportTemplateHint />
      </div>
    </WizardStepFrame>
  );
}
