import { useMemo, useState } from 'react';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { AddButton, RemoveButton } from '#src/catalog/lists/rowButtons.tsx';
import { SortableRows } from '#src/catalog/menu-order/GroupedSortableList.tsx';
import {
  ChoiceSelect,
  MoneyField,
  PercentageField,
  ValueError,
} from '#src/catalog/section-form/formParts.tsx';
import { MenuPicker } from '#src/catalog/services/MenuPicker.tsx';
import { allMenuItems, useMenuCategories } from '#src/catalog/services/serviceMenuItemsStore.ts';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import {
  addAmounts,
  divideAmount,
  multiplyAmount,
  roundAmount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { BundleValues } from './bundleForm.ts';

const Fields = FormBinding.of<BundleValues>();

/** Every variant of the menu, by its id. */
function useVariants() {
  const categories = useMenuCategories();
  const { formatPrice } = usePriceFormatter();
  return useMemo(
    () =>
      new Map(
        allMenuItems(categories).flatMap((service) =>
          service.variants.map(({ id, name, price, priceType, duration }) => [
            id,
            {
              id,
              price,
              mayRise: toPriceType(priceType) === PRICE_TYPE.STARTS_AT,
              isArchived: Boolean(service.archivedAt),
              name: name && name !== service.name ? `${service.name} - ${name}` : service.name,
              description: `${formatDuration({ seconds: duration * 60 })}${DotCharacter}${formatPrice({ price, priceType: toPriceType(priceType) })}`,
            },
          ]),
        ),
      ),
    [categories, formatPrice],
  );
}

/** What clients pay at today's menu prices, and whether it can be higher. */
export function useBundlePrice({ items, pricingType, retailPrice, percentageDiscount }: BundleValues) {
  const variants = useVariants();
  const { places } = usePriceFormatter();
  const sum = addAmounts(...items.map(({ pricingLevelId }) => variants.get(pricingLevelId)?.price ?? 0));
  const discounted = multiplyAmount(
    sum,
    divideAmount(subtractAmounts(100, Number(percentageDiscount) || 0), 100),
  );
  const price = {
    CATALOG_PRICE: sum,
    CUSTOM_PRICE: Number(retailPrice) || 0,
    PERCENTAGE_DISCOUNT: roundAmount(discounted, places),
    FREE: 0,
  }[pricingType];
  const followsServices = pricingType === 'CATALOG_PRICE' || pricingType === 'PERCENTAGE_DISCOUNT';
  return {
    price,
    mayRise: followsServices && items.some(({ pricingLevelId }) => variants.get(pricingLevelId)?.mayRise),
  };
}

export function BundleServices({ values: { items } }: { values: BundleValues }) {
  const { setValue: setItems } = Fields.useFormField('items');
  const [isPicking, setIsPicking] = useState(false);
  const variants = useVariants();
  const nameOf = ({ pricingLevelId }: (typeof items)[number]) =>
    variants.get(pricingLevelId)?.name ?? __('Deleted service');

  return (
    <>
      {items.length > 0 && (
        <SortableRows rows={items} idOf={({ id }) => id} nameOf={nameOf} onReorder={setItems}>
          {(item, handle) => (
            <RecordRow
              title={nameOf(item)}
              description={variants.get(item.pricingLevelId)?.description}
              prefix={handle}
            >
              <RemoveButton
                name={nameOf(item)}
                onAction={() => setItems(items.filter((other) => other !== item))}
              />
            </RecordRow>
          )}
        </SortableRows>
      )}
      <ValueError<BundleValues> name="items" />
      <AddButton onAction={() => setIsPicking(true)}>{__('Add service')}</AddButton>
      <FormStructure.Row splitEqually>
        <ChoiceSelect<BundleValues>
          name="type"
          label={__('Schedule type')}
          options={{ SEQUENTIAL: __('One after another'), PARALLEL: __('At the same time') }}
        />
        <ChoiceSelect<BundleValues>
          name="resourceAllocation"
          label={__('Resources')}
          options={{
            USE_SAME_RESOURCES: __('Same for all services'),
            USE_SEPARATE_RESOURCES: __('Separate for each service'),
          }}
        />
      </FormStructure.Row>
      {isPicking && (
        <MenuPicker
          title={__('Add service')}
          picks={[...variants.values()].filter(({ isArchived }) => !isArchived)}
          onPick={(pricingLevelId) => setItems([...items, { id: generateId(), pricingLevelId }])}
          onClose={() => setIsPicking(false)}
        />
      )}
    </>
  );
}

export const BundlePricing = ({ values: { pricingType } }: { values: BundleValues }) => (
  <FormStructure.Row splitEqually>
    <ChoiceSelect<BundleValues>
      name="pricingType"
      label={__('Price type')}
      options={{
        CATALOG_PRICE: __('Service pricing'),
        CUSTOM_PRICE: __('Custom price'),
        PERCENTAGE_DISCOUNT: __('Percentage discount'),
        FREE: __('Free'),
      }}
    />
    {pricingType === 'CUSTOM_PRICE' && (
      <MoneyField<BundleValues> name="retailPrice" label={__('Retail price')} />
    )}
    {pricingType === 'PERCENTAGE_DISCOUNT' && (
      <PercentageField<BundleValues> name="percentageDiscount" label={__('Discount')} />
    )}
  </FormStructure.Row>
);
