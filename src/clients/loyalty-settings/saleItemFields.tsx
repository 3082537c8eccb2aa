/*
 * Provides the form fields with which services, products and memberships are picked for the
 * loyalty program. Each field shows its selection as a sentence and opens a pane to change it. The
 * form holds a selection as `all` plus `ids`, where `ids` are the exclusions if `all` is true. The
 * fields translate this into what their pane expects and turn the pane's answer back before
 * handing it to `choose`.
 */
import { PrepaidOptions } from '#src/catalog/shared/prepaidPickerFields.tsx';
import { ProductsPane } from '#src/catalog/shared/ProductsPane.tsx';
import { ServicesPane } from '#src/catalog/shared/ServicePickerField.tsx';
import { useInventoryProductCount } from '#src/catalog/shared/useInventoryProductCount.ts';
import type { ServiceMenu } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { __ } from '#src/clients/texts.ts';
import type { LoyaltySelection } from '#src/clients/wire.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { PickerField } from '#src/shared-ui/pickers/PickerField.tsx';
import { SelectionPane } from '#src/shared-ui/pickers/SelectionField.tsx';
import {
  chosenKeys,
  formatMembershipsSelection,
  formatProductsSelection,
  formatServicesSelection,
  menuKeys,
  selectionOf,
} from './saleItems.ts';

/**
 * Stands in while the form has no value for a field. As a parameter default it applies to
 * undefined, not to null.
 */
const NOTHING: LoyaltySelection = { all: false, ids: [] };

/**
 * The products pane works with exclusions itself, so here only the property names change and no
 * list of all products is needed.
 */
export function LoyaltyProductsField() {
  const { isLoading, totalCount } = useInventoryProductCount();
  // Waits for the count because the description of a selection with exclusions is worked out from
  // it.
  if (isLoading) return <Skeleton height={48} qaType="products-skeleton" />;
  return (
    <PickerField<LoyaltySelection>
      name="products"
      qaType="products-field"
      label={__('Products')}
      title={__('Select products')}
      describe={({ all: allSelected, ids: selectedIds } = NOTHING) =>
        formatProductsSelection({ allSelected, selectedIds, totalCount })
      }
    >
      {({ all: allSelected, ids } = NOTHING, choose) => (
        <ProductsPane
          initialSelected={{ allSelected, ids }}
          onSubmit={(chosen) => choose({ all: chosen.allSelected, ids: chosen.ids })}
        />
      )}
    </PickerField>
  );
}

/**
 * The pane is given the ticked entries, not the exclusions. With a menu of spl1, spl2 and p3, the
 * value `{ all: true, ids: ['p3'] }` opens with spl1 and spl2 ticked. "all" is passed only if
 * nothing is excluded. On applying, `selectionOf` compares the ticks with the previous value to
 * decide between exclusions and a plain list.
 */
export function LoyaltyServicesField({ menu }: { menu: ServiceMenu }) {
  const everything = menuKeys(menu);
  return (
    <PickerField<LoyaltySelection>
      name="services"
      qaType="services-field"
      label={__('Services and packages')}
      title={__('Select services')}
      describe={({ all: allSelected, ids: selectedIds } = NOTHING) =>
        formatServicesSelection({ allSelected, selectedIds, totalCount: everything.length || null })
      }
    >
      {(value = NOTHING, choose) => (
        <ServicesPane
          includeSelectAll
          menu={menu}
          initial={value.all && !value.ids.length ? 'all' : chosenKeys(value, everything)}
          onApply={(chosen) => choose(selectionOf(chosen, value, everything))}
        />
      )}
    </PickerField>
  );
}

export const LoyaltyMembershipsField = () => (
  <PrepaidOptions kind="memberships">
    {(options) => {
      // The loaded options serve as the full list against which exclusions are resolved.
      const everything = options.map(({ id }) => id);
      // The pane starts with `all: false` even for a whole selection, which then appears as every
      // option ticked. If it reports `all`, that is passed on as "all", so that no exclusions
      // remain.
      return (
        <PickerField<LoyaltySelection>
          name="memberships"
          qaType="memberships-field"
          label={__('Memberships')}
          title={__('Select memberships')}
          describe={(value = NOTHING) => formatMembershipsSelection(value)}
        >
          {(value = NOTHING, choose) => (
            <SelectionPane
              options={options}
              allLabel={__('All memberships')}
              initial={{ all: false, ids: chosenKeys(value, everything) }}
              onApply={({ all, ids }) => choose(selectionOf(all ? 'all' : ids, value, everything))}
            />
          )}
        </PickerField>
      );
    }}
  </PrepaidOptions>
);
