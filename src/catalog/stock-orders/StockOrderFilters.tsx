/*
 * Lays out the fields of the stock order filter drawer: three selects built from one table of
 * choices, and a field for locations. Fixed values from the wire format and suppliers from the
 * server are first brought into the same shape, so one loop can render them. Each field is tied to
 * a filter by its name alone.
 */
import {
  getStockOrderStatusLabel,
  getStockOrderTypeLabel,
} from '#src/catalog/inventory/inventoryStatuses.ts';
import type { StockOrderListFilters } from '#src/catalog/inventory/stockOrderFilters.tsx';
import { useProductLabels } from '#src/catalog/inventory/useProductLabels.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { ChoiceSelect } from '#src/catalog/section-form/formParts.tsx';
import { __ } from '#src/catalog/texts.ts';
import { STOCK_ORDER_STATUSES, STOCK_ORDER_TYPES } from '#src/catalog/wire.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FiltersDrawer } from '#src/shared-ui/filters-drawer/FiltersDrawer.tsx';
import { LocationField } from '#src/shared-ui/pickers/pickerFields.tsx';

/**
 * Turns a constant map into records with `id` and `name`, the shape that suppliers already have.
 * The id is the value sent on the wire, and the name is only for display.
 */
const named = (values: Record<string, string>, labelOf: (value: string) => string) =>
  Object.values(values).map((id) => ({ id, name: labelOf(id) }));

/** The contents of the filter drawer. */
export default function StockOrderFilters() {
  // The first element of each entry is both the React key and the filter's name, and `as const`
  // keeps it a literal type that `ChoiceSelect` can check.
  const choices = [
    ['status', __('Status'), named(STOCK_ORDER_STATUSES, getStockOrderStatusLabel)],
    ['orderType', __('Type'), named(STOCK_ORDER_TYPES, getStockOrderTypeLabel)],
    ['supplierIds', __('Supplier'), useProductLabels().productSuppliers],
  ] as const;
  return (
    <FiltersDrawer.Section>
      <Flex direction="vertical" gap="300">
        {choices.map(([key, label, records]) => (
          <ChoiceSelect<StockOrderListFilters>
            key={key}
            name={key}
            label={label}
            options={[['', __('All')], ...records.map(({ id, name }) => [id, name] as const)]}
          />
        ))}
        <LocationField<StockOrderListFilters>
          name="locationIds"
          label={__('Location')}
          allLabel={__('All locations')}
          locations={useStockLocations()}
        />
      </Flex>
    </FiltersDrawer.Section>
  );
}
