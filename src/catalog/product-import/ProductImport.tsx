/*
 * Runs the product import as a wizard: upload a file, match its columns, check the rows, then
 * import and show the result. The component holds the state that the steps share. UploadStep fills
 * the values, MatchingStep replaces their mapping, the preview reads them, and runImport sends
 * them with the chosen location. The outcome of that request decides which of three faces Progress
 * shows. Steps after the upload need the values and aren't ready without them.
 */
import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS, productImportPath } from '#src/catalog/paths.ts';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { ColumnMatching } from '#src/shared-ui/csv-import/ColumnMatching.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import {
  getImportColumnLabel,
  type ImportValues,
  toImportRequest,
  validateImportColumnMapping,
} from './importColumns.ts';
import { IMPORT_LIST_PREFIX, PreviewStep } from './PreviewStep.tsx';
import { UploadStep } from './UploadStep.tsx';

/**
 * These ids are also the last part of the step's address. UploadStep goes to "validate" and
 * "preview" by literal text, so a change here must be made there too.
 */
const STEP = {
  UPLOAD_FILE: 'start',
  VALIDATE: 'validate',
  LIST_PREVIEW: 'preview',
  UPLOAD_PROGRESS: 'upload-progress',
} as const;
// Keeps the filters of the list behind the import.
const EVERY_KEY = [''];

interface Counts {
  importedCount: number;
  skippedCount: number;
}

const close = () => returnToList(CATALOG_PATHS.PRODUCTS, IMPORT_LIST_PREFIX);

export default function ProductImport() {
  const locations = useStockLocations();
  // Undefined until a file has been uploaded and its columns read. It lives in memory alone, as a
  // File can't be restored from the address.
  const [values, setValues] = useState<ImportValues>();
  // Starts with the first location. With a single location no select is shown, yet its id is still
  // sent; with none, the id is an empty text.
  const [locationId, setLocationId] = useState(locations[0]?.id ?? '');
  // An empty object means the request is running, counts mean it succeeded and an error means it
  // failed. Each update replaces the whole object, so counts and an error are never held together.
  const [outcome, setOutcome] = useState<{ counts?: Counts; error?: unknown }>({});
  const withKey = useIdempotencyKey<object>(() => false);

  // Serves both the first import and the retry. The values come as an argument because the state
  // may be undefined, while the callers have already checked it.
  function runImport(chosen: ImportValues) {
    const content = { ...toImportRequest(chosen), locationId };
    // Clears the error of an earlier attempt, so a retry shows the progress bar again and not the
    // old failure.
    setOutcome({});
    // Replaces the preview in the history, so that Back doesn't offer to import again.
    redirectTo(productImportPath(STEP.UPLOAD_PROGRESS), { keepQueryParams: true });
    // The content is handed over without the key, and the key is added just to the request body. A
    // retry with the same choices therefore passes equal content. The message in Progress, that
    // nothing is added twice, depends on this key.
    withKey(content, (idempotencyKey) =>
      inventoryApi.createInventoryProductImport<{ data: { attributes: Counts } }>(
        inventoryRequest('inventory-product-import-request', { ...content, idempotencyKey }),
        { updateStore: false },
      ),
    ).then(
      ({ body }) => {
        // The error handler is the second argument of the same then, so it handles a failed
        // request but not an exception thrown in here. A problem after the import can't be shown
        // as a failed import.
        setOutcome({ counts: body.data.attributes });
        tellInventoryChanged();
      },
      (error: unknown) => setOutcome({ error }),
    );
  }

  // Gives false for one location or none, which React renders as nothing.
  const locationField = locations.length > 1 && (
    <LocationSelect
      label={__('Location for quantities and reorder points')}
      locations={locations}
      value={locationId}
      onChange={setLocationId}
    />
  );
  // After a reload the file is gone, whatever the address says.
  const isReady = Boolean(values);
  // Each later step is guarded twice: isReady tells the wizard whether it may be opened, and the
  // check of values keeps its content from being built without them.
  return (
    <PermissionGate keys={['product_import']} withPlaceholder>
      <WizardModal
        title={__('Import products')}
        basePath={productImportPath('')}
        keptQueryKeys={EVERY_KEY}
        onClose={close}
        steps={[
          { id: STEP.UPLOAD_FILE, content: <UploadStep onUploaded={setValues} /> },
          {
            id: STEP.VALIDATE,
            isReady,
            content: values && <MatchingStep values={values} onChange={setValues} />,
          },
          {
            id: STEP.LIST_PREVIEW,
            isReady,
            content: values && (
              <PreviewStep values={values} onImport={() => runImport(values)}>
                {locationField}
              </PreviewStep>
            ),
          },
          {
            id: STEP.UPLOAD_PROGRESS,
            isReady,
            isResult: true,
            content: values && <Progress {...outcome} onRetry={() => runImport(values)} />,
          },
        ]}
      />
    </PermissionGate>
  );
}

function MatchingStep({
  values,
  onChange,
}: {
  values: ImportValues;
  onChange: (values: ImportValues) => void;
}) {
  const { goToNext } = useWizardContext();
  const mapping = values.quorvelHeadersToFileHeadersMap;
  // Looks through the mapping in its own key order and stops at the first column with an error
  // message. Its field is focused and the step stays open. This needs the field's name attribute
  // to be the column key; if no element has that name, nothing is focused, but the wizard still
  // doesn't go on.
  function next() {
    const faulty = Object.keys(mapping).find((column) => validateImportColumnMapping(mapping, column));
    if (faulty) document.getElementsByName(faulty)[0]?.focus();
    else goToNext();
  }
  return (
    <WizardStepFrame title={__('Match your columns')} subtitle={values.file.name} onSubmit={next}>
      <ColumnMatching
        mapping={mapping}
        columns={values.fileHeaders}
        labelOf={getImportColumnLabel}
        errorOf={validateImportColumnMapping}
        onChange={(quorvelHeadersToFileHeadersMap) => onChange({ ...values, quorvelHeadersToFileHeadersMap })}
      />
    </WizardStepFrame>
  );
}

/**
 * The error is tested first because a failed outcome has no counts either and would otherwise look
 * like a running import. The failure screen has no next button: the way on is the retry.
 */
function Progress({ counts, error, onRetry }: { counts?: Counts; error?: unknown; onRetry: () => void }) {
  if (error)
    return (
      <WizardStepFrame title={__('Import')} nextButton={null}>
        <LoadFailure
          isWhole
          error={error}
          headers={{
            failed: __('The import didn’t finish. You can try again: nothing will be added twice.'),
          }}
          onRetry={onRetry}
        />
      </WizardStepFrame>
    );
  if (!counts)
    return (
      <WizardStepFrame title={__('Import')} nextButton={{ isDisabled: true }}>
        <LinearProgress isInfinite aria-label={__('Import')} />
      </WizardStepFrame>
    );
  // With 48 imported and 2 skipped, the title counts 48 and the subtitle 2. The subtitle is false
  // when nothing was skipped.
  const { importedCount, skippedCount } = counts;
  return (
    <WizardStepFrame
      isSuccess
      title={
        <span aria-live="polite">
          {n__('%{count} product imported', '%{count} products imported', importedCount)}
        </span>
      }
      subtitle={
        skippedCount > 0 && n__('%{count} row was skipped.', '%{count} rows were skipped.', skippedCount)
      }
    />
  );
}
