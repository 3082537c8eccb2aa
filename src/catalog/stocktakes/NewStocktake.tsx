/*
 * Runs the wizard that starts a stocktake: first the location, if there are several, then the
 * name, the type and, for a partial count, the products. The outer component holds the chosen
 * place, because one step sets it and the next needs it. The details step keeps its values in a
 * form, apart from the number of selected products, which is separate state. Submitting starts the
 * stocktake under an idempotency key and moves to its counting screen; a failure stays on the form
 * as an error.
 */
import { useEffect, useRef, useState } from 'react';
import { SelectedProductsModal } from '#src/catalog/inventory/SelectedProductsModal.ts';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { countStocktakePath, INVENTORY_PATHS } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { StocktakeChooseLocation } from './StocktakeChooseLocation.tsx';
import { returnToStocktakes } from './stocktakeCountFilters.tsx';
import { startStocktake, type StocktakeStart } from './stocktakesApi.ts';

const Fields = FormBinding.of<StocktakeStart>();

type Place = ReturnType<typeof useStockLocations>[number];

// Keeps the filters of the list behind it.
const EVERY_KEY = [''];

export default function NewStocktake() {
  const locations = useStockLocations();
  const [chosen, setPlace] = useState<Place>();
  // A single location is taken without asking, so place is set at once and the location step is
  // left out. With two or more it is undefined until one is chosen; with none it stays undefined,
  // and the details step isn't ready.
  const place = locations.length === 1 ? locations[0] : chosen;
  return (
    <WizardModal
      title={useIsMobile() ? __('New stocktake') : __('Create a new stocktake')}
      basePath={INVENTORY_PATHS.NEW_STOCKTAKE}
      keptQueryKeys={EVERY_KEY}
      onClose={returnToStocktakes}
      steps={[
        ...(locations.length > 1
          ? [{ id: 'location', content: <LocationStep locations={locations} onChoose={setPlace} /> }]
          : []),
        { id: 'details', isReady: Boolean(place), content: place && <WhatToCount place={place} /> },
      ]}
    />
  );
}

function LocationStep({
  locations,
  onChoose,
}: {
  locations: readonly Place[];
  onChoose: (place: Place | undefined) => void;
}) {
  const { goToNext } = useWizardContext();
  function choose(id: string) {
    // The place is set before the wizard moves on, as the details step has isReady false and no
    // content without one.
    onChoose(locations.find((one) => one.id === id));
    goToNext();
  }
  return <StocktakeChooseLocation locations={locations} onChoose={choose} />;
}

/**
 * Searches the list by the name and answers true if one of the results is in progress. A result
 * without attributes counts as not in progress.
 */
async function isStarted({ name }: StocktakeStart) {
  const { body } = await inventoryApi.readInventoryStocktakeList<ListDocument>({ search: name });
  return body.data.some(({ attributes }) => attributes?.status === 'in_progress');
}

function WhatToCount({ place }: { place: Place }) {
  const { day } = useInventoryDates();
  const withKey = useIdempotencyKey(isStarted);
  // Kept beside the form, whose products value holds only the selection itself. It starts at 0,
  // matching the empty selection in blank, and changes when the product modal is submitted.
  const [chosenCount, setChosenCount] = useState(0);
  // The row that was pressed to get here is gone, and the focus with it.
  const nameField = useRef<HTMLInputElement>(null);
  // The empty dependency list limits this to the mount, so later renders don't pull the focus back
  // while somebody uses another field.
  useEffect(() => nameField.current?.focus(), []);
  const blank: StocktakeStart = {
    name: __('Stocktake %{date}', { date: day() }),
    locationId: place.id,
    type: 'full',
    products: { allSelected: false, ids: [] },
  };

  async function start(values: StocktakeStart, { setErrors }: FormHelpers<StocktakeStart>) {
    // Only a partial stocktake needs a selection: partial with 0 chosen ends here with a toast and
    // no request, while full goes on with 0.
    if (values.type === 'partial' && !chosenCount)
      return toastService.addErrorToast(__('You need to select at least one product'));
    try {
      // The path is built from the result of the request, so the redirect waits for it; if the
      // request fails, the redirect is skipped and the form shows the error.
      redirectTo(countStocktakePath(await withKey(values, (key) => startStocktake(values, key))));
    } catch (failure) {
      setErrors({
        _error: hasApiErrorCode(failure, 'no_products')
          ? __('There are no products to count. Products with unlimited stock aren’t included.')
          : __('The stocktake couldn’t be started. Try again.'),
      });
    }
  }

  return (
    <FormBinding
      initialValues={blank}
      validate={({ name }) => ({ name: name.trim() ? undefined : __('This field is required') })}
      onSubmit={start}
    >
      {({ values, setFieldValue }) => (
        <WizardFormStep
          title={__('What do you want to count?')}
          subtitle={place.name}
          goToNextButtonLabel={__('Start counting')}
        >
          <Fields.TextField name="name" label={__('Stocktake name')} maxLength={255} selfRef={nameField} />
          <Fields.RadioMultipleField
            name="type"
            label={__('Type')}
            options={[
              { value: 'full', label: __('Full: all products') },
              { value: 'partial', label: __('Partial: only the products you select') },
            ]}
          />
          {values.type === 'partial' && (
            <Flex alignItems="center" gap="200" wrap="wrap">
              <Button variant="secondary" onAction={() => SelectedProductsModal.navigateTo()}>
                {__('Select products')}
              </Button>
              <Text color="neutralFaded">
                {n__('%{count} product selected', '%{count} products selected', chosenCount)}
              </Text>
            </Flex>
          )}
          <SelectedProductsModal.Route
            initialSelected={values.products}
            onSubmit={({ selectedProductsCount, ...products }) => {
              // The count is split off for the check in start and the label above; what remains is
              // the form's products value.
              setChosenCount(selectedProductsCount);
              void setFieldValue('products', products);
            }}
          />
        </WizardFormStep>
      )}
    </FormBinding>
  );
}
