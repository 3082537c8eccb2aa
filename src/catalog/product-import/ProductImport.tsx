import { useEffect, useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { flowColumn } from '#src/catalog/inventory/listPageParts.tsx';
import { StepHeading } from '#src/catalog/inventory/StepHeading.tsx';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS, productImportPath } from '#src/catalog/paths.ts';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { LinearProgress } from '#src/design-system/feedback/LinearProgress.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { ColumnMatching } from '#src/shared-ui/csv-import/ColumnMatching.tsx';
import {
  getImportColumnLabel,
  type ImportValues,
  toImportRequest,
  validateImportColumnMapping,
} from './importColumns.ts';
import { IMPORT_LIST_PREFIX, PreviewStep } from './PreviewStep.tsx';
import { UploadStep } from './UploadStep.tsx';

const { Header, Container } = Modal.FullScreen;

const PRODUCT_IMPORT_STEPS = {
  UPLOAD_FILE: 'start',
  VALIDATE: 'validate',
  LIST_PREVIEW: 'preview',
  UPLOAD_PROGRESS: 'upload-progress',
} as const;
const { UPLOAD_FILE, VALIDATE, LIST_PREVIEW, UPLOAD_PROGRESS } = PRODUCT_IMPORT_STEPS;
const ORDER = Object.values(PRODUCT_IMPORT_STEPS);

interface Counts {
  importedCount: number;
  skippedCount: number;
}

const close = () => returnToList(CATALOG_PATHS.PRODUCTS, IMPORT_LIST_PREFIX);
// The whole import is one history entry.
const goTo = (step: string) => redirectTo(productImportPath(step), { keepQueryParams: true });

export default function ProductImport() {
  return (
    <Modal.FullScreen isOpen title={__('Import products')} onClose={close}>
      <Header title={__('Import products')} onClose={close} />
      <Container>
        <PermissionGate keys={['product_import']} withPlaceholder>
          <div className={flowColumn}>
            <Steps />
          </div>
        </PermissionGate>
      </Container>
    </Modal.FullScreen>
  );
}

function Steps() {
  const { step: named } = useRouteParams();
  const locations = useStockLocations();
  const [values, setValues] = useState<ImportValues>();
  const [locationId, setLocationId] = useState(locations[0]?.id ?? '');
  const [outcome, setOutcome] = useState<{ counts?: Counts; error?: unknown }>({});
  const withKey = useIdempotencyKey<object>(() => false);
  // After a reload the file is gone, whatever the address says.
  const step = (values && ORDER.find((known) => known === named)) ?? UPLOAD_FILE;
  useEffect(() => {
    if (!values && named !== UPLOAD_FILE) goTo(UPLOAD_FILE);
  }, [values, named]);

  function take(uploaded: ImportValues) {
    setValues(uploaded);
    goTo(uploaded.needsHeaderMatching ? VALIDATE : LIST_PREVIEW);
  }

  function runImport(chosen: ImportValues) {
    const content = { ...toImportRequest(chosen), locationId };
    setOutcome({});
    goTo(UPLOAD_PROGRESS);
    withKey(content, (idempotencyKey) =>
      inventoryApi.createInventoryProductImport<{ data: { attributes: Counts } }>(
        inventoryRequest('inventory-product-import-request', { ...content, idempotencyKey }),
        { updateStore: false },
      ),
    ).then(
      ({ body }) => {
        setOutcome({ counts: body.data.attributes });
        tellInventoryChanged();
      },
      (error: unknown) => setOutcome({ error }),
    );
  }

  const words = {
    [UPLOAD_FILE]: {
      title: __('Upload your file'),
      subtitle: __('One product in each row, with at least its name, brand and category.'),
    },
    [VALIDATE]: { title: __('Match your columns'), subtitle: values?.file.name },
    [LIST_PREVIEW]: { title: __('Check your products'), subtitle: values?.file.name },
    [UPLOAD_PROGRESS]: { title: __('Import'), subtitle: values?.file.name },
  }[step];

  return (
    <>
      <StepHeading
        above={__('Import products')}
        {...words}
        steps={ORDER.length}
        percentage={(100 * (ORDER.indexOf(step) + 1)) / ORDER.length}
      />
      {step === UPLOAD_FILE && <UploadStep onUploaded={take} />}
      {values && step === VALIDATE && <MatchingStep values={values} onChange={setValues} />}
      {values && step === LIST_PREVIEW && (
        <PreviewStep values={values} onBack={() => goTo(VALIDATE)} onImport={() => runImport(values)}>
          {locations.length > 1 && (
            <Select
              label={__('Location for quantities and reorder points')}
              value={locationId}
              onChange={({ target }) => setLocationId(target.value)}
            >
              {locations.map(({ id, name }) => (
                <Select.Option key={id} value={id}>
                  {name}
                </Select.Option>
              ))}
            </Select>
          )}
        </PreviewStep>
      )}
      {values && step === UPLOAD_PROGRESS && <Progress {...outcome} onRetry={() => runImport(values)} />}
    </>
  );
}

function MatchingStep({
  values,
  onChange,
}: {
  values: ImportValues;
  onChange: (values: ImportValues) => void;
}) {
  const mapping = values.quorvelHeadersToFileHeadersMap;
  function next() {
    const faulty = Object.keys(mapping).find((column) => validateImportColumnMapping(mapping, column));
    if (faulty) document.getElementsByName(faulty)[0]?.focus();
    else goTo(LIST_PREVIEW);
  }
  return (
    <>
      <ColumnMatching
        mapping={mapping}
        columns={values.fileHeaders}
        labelOf={getImportColumnLabel}
        errorOf={validateImportColumnMapping}
        onChange={(quorvelHeadersToFileHeadersMap) => onChange({ ...values, quorvelHeadersToFileHeadersMap })}
      />
      <Flex gap="100" justifyContent="flex-end">
        <Button variant="tertiary" onAction={() => goTo(UPLOAD_FILE)}>
          {__('Back')}
        </Button>
        <Button onAction={next}>{__('Continue')}</Button>
      </Flex>
    </>
  );
}

function Progress({ counts, error, onRetry }: { counts?: Counts; error?: unknown; onRetry: () => void }) {
  if (error)
    return (
      <LoadFailure
        isWhole
        error={error}
        headers={{ failed: __('The import didn’t finish. Trying again adds nothing twice.') }}
        onRetry={onRetry}
      />
    );
  if (!counts) return <LinearProgress isInfinite aria-label={__('Import')} />;
  const { importedCount, skippedCount } = counts;
  return (
    <EmptyState
      about="done"
      isWhole
      aria-live="polite"
      header={n__('%{count} product imported', '%{count} products imported', importedCount)}
      description={
        skippedCount > 0 && n__('%{count} row was left out.', '%{count} rows were left out.', skippedCount)
      }
      action={{ text: __('Done'), onAction: close }}
    />
  );
}
