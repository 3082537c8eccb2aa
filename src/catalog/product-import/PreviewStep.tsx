/*
 * Shows what an import would do, one page of file rows at a time, before anything is imported.
 * PreviewStep provides the filter context; PreviewList inside it reads page, search and order from
 * there and asks the server for a preview of the uploaded file with the chosen column mapping. The
 * response supplies the rows and also the counts of good and faulty rows, which drive the warning,
 * the button's text and whether the import can start. The import itself is left to the onImport
 * callback.
 */
import type { ReactNode } from 'react';
import { ListBody, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import { sortOption } from '#src/catalog/inventory/sortOption.ts';
import { type ListDocument, useListPage } from '#src/catalog/inventory/useListPage.ts';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import type { ProductImportRow } from '#src/catalog/wire.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { getImportColumnLabel, type ImportValues, toImportRequest } from './importColumns.ts';

type Preview = ListDocument<ProductImportRow, { goodCount: number; faultyCount: number }>;

/**
 * Exported because closing the wizard passes the same prefix to returnToList. Both places must use
 * this constant to mean the same filters.
 */
export const IMPORT_LIST_PREFIX = 'product-import-list';
/**
 * The order given here must match one of the entries in ORDERS, so that the dropdown has an option
 * for the initial state. It matches the first, "place" ascending.
 */
const DEFAULTS = { page: 1, pageSize: 10, search: '', sortOrder: 'asc', sortBy: 'place' };
const productImportListFilters = createFiltersContext<typeof DEFAULTS>();
/**
 * Search and sort dropdown get the same context hook that PreviewList reads, so a change in either
 * one reaches the list request.
 */
const binding = { useFiltersContext: productImportListFilters.useContext };

/**
 * The labels are functions, so they are translated when called and not once when the module loads.
 */
const ORDERS = [
  sortOption('place', 'asc', () => __('Same order as in the file')),
  sortOption('faults', 'asc', () => __('Errors first')),
];

const line = css({
  display: 'grid',
  gridTemplateColumns: '40px minmax(0, 1fr) auto',
  alignItems: 'baseline',
  gap: '150',
  paddingBlock: '150',
  borderBlockEnd: '1px solid var(--color-border-neutral-faded)',
});

/**
 * A missing cell has no text worth quoting, so its message names the column alone. Any fault other
 * than "missing" or "taken" falls through to the "isn't valid" message.
 */
function describeFault({ column, text, fault }: ProductImportRow['cells'][number]) {
  const params = { column: getImportColumnLabel(column), text };
  if (fault === 'missing') return __('%{column} is missing', params);
  return fault === 'taken'
    ? __('%{column}: “%{text}” already exists', params)
    : __('%{column}: “%{text}” isn’t valid', params);
}

/**
 * Relies on the first cell being the product name; the rest may come in any order. With the name
 * "Soap", a missing brand and the SKU "A1", the row shows "Soap", then "SKU: A1", then "Brand is
 * missing" and the tag "Skipped".
 */
function PreviewRow({ place, cells: [name, ...others] }: ProductImportRow) {
  const faults = [name!, ...others].filter(({ fault }) => fault);
  // Faulty cells are left out because they get a line of their own below. Descriptions are left
  // out even when they are fine, and empty cells would give a label without a value.
  const details = others.filter(({ column, text, fault }) => text && !fault && column !== 'description');
  return (
    <li data-qa="import-row" className={line}>
      <Text font="body-xs-regular" color="neutralFaded">
        {formatNumber(place)}
      </Text>
      <div>
        <Text font="body-s-semibold" overflow="ellipsis">
          {name?.text || '–'}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {details.map(({ column, text }) => `${getImportColumnLabel(column)}: ${text}`).join(DotCharacter)}
        </Text>
        {faults.map((cell) => (
          <Text key={cell.column} font="body-xs-medium" color="danger">
            {describeFault(cell)}
          </Text>
        ))}
      </div>
      {faults.length > 0 && <Tag variant="danger">{__('Skipped')}</Tag>}
    </li>
  );
}

interface PreviewStepProps {
  values: ImportValues;
  onImport: () => void;
  /** Other choices to make before the import. */
  children: ReactNode;
}

/**
 * The provider has to sit above PreviewList, which calls the context's hook. Reading the filters
 * in this component would be outside the provider.
 */
export const PreviewStep = (props: PreviewStepProps) => (
  <FiltersProvider
    ContextInstance={productImportListFilters.Context}
    prefix={IMPORT_LIST_PREFIX}
    useQsImplementation
    defaultValues={DEFAULTS}
    persistentFilters={{ page: 1 }}
  >
    <PreviewList {...props} />
  </FiltersProvider>
);

/**
 * Taken from the API method's second parameter, so the filter values stay in step with what the
 * request accepts.
 */
type PreviewParams = Parameters<typeof inventoryApi.createInventoryProductImportPreview>[1];

function PreviewList({ values, onImport, children }: PreviewStepProps) {
  // Built by the same toImportRequest as the import itself, so the preview and the import use one
  // file key and one mapping.
  const request = inventoryRequest('inventory-product-import-request', toImportRequest(values));
  const list = useListPage(productImportListFilters.useContext(), (params: PreviewParams) =>
    inventoryApi.createInventoryProductImportPreview<Preview>(request, { ...params, updateStore: false }),
  );
  // Before the first response both counts are 0, which disables the button. It also stays disabled
  // if the file has no good row: with 0 good and 3 faulty rows the warning shows but the import
  // can't be started.
  const { goodCount = 0, faultyCount = 0 } = list.body?.meta ?? {};
  return (
    <WizardStepFrame
      width="medium"
      title={__('Check your products')}
      subtitle={values.file.name}
      goToNextButtonLabel={n__('Import %{count} product', 'Import %{count} products', goodCount)}
      nextButton={{ isDisabled: !goodCount }}
      onSubmit={onImport}
    >
      {faultyCount > 0 && (
        <Callout
          variant="warning"
          description={n__(
            '%{count} row has errors and will be skipped.',
            '%{count} rows have errors and will be skipped.',
            faultyCount,
          )}
        />
      )}
      {children}
      <Flex alignItems="center" justifyContent="space-between" gap="150" wrap="wrap">
        <FilterSearch {...binding} searchKey="search" />
        <FilterSortDropdown {...binding} filters={ORDERS} />
      </Flex>
      <ListBody list={list} empty={<EmptyState about="notFound" isWhole header={__('No products found')} />}>
        <div>
          <ul aria-busy={list.isLoading}>
            {list.body?.data.map(({ id, attributes }) => (
              <PreviewRow key={id} {...attributes!} />
            ))}
          </ul>
          <PageTurner list={list} />
        </div>
      </ListBody>
    </WizardStepFrame>
  );
}
