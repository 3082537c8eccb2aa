import { useEffect, useRef, useState } from 'react';
import { flowColumn } from '#src/catalog/inventory/listPageParts.tsx';
import { SelectedProductsModal } from '#src/catalog/inventory/SelectedProductsModal.ts';
import { StepHeading } from '#src/catalog/inventory/StepHeading.tsx';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { countStocktakePath } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { StocktakeChooseLocation } from './StocktakeChooseLocation.tsx';
import { returnToStocktakes } from './stocktakeCountFilters.tsx';
import { startStocktake, type StocktakeStart } from './stocktakesApi.ts';

const { Header, Container } = Modal.FullScreen;

export default function NewStocktake() {
  const locations = useStockLocations();
  const [place, setPlace] = useState(locations.length === 1 ? locations[0] : undefined);
  return (
    <Modal.FullScreen isOpen title={__('New stocktake')} onClose={returnToStocktakes}>
      <Header title={__('New stocktake')} onClose={returnToStocktakes} />
      <Container>
        <div className={flowColumn}>
          {place ? (
            <WhatToCount
              place={place}
              onBack={locations.length > 1 ? () => setPlace(undefined) : undefined}
            />
          ) : (
            <StocktakeChooseLocation
              locations={locations}
              onChoose={(id) => setPlace(locations.find((one) => one.id === id))}
            />
          )}
        </div>
      </Container>
    </Modal.FullScreen>
  );
}

async function isStarted({ name }: StocktakeStart) {
  const { body } = await inventoryApi.readInventoryStocktakeList<ListDocument>({ search: name });
  return body.data.some(({ attributes }) => attributes?.status === 'in_progress');
}

function WhatToCount({ place, onBack }: { place: { id: string; name: string }; onBack?: () => void }) {
  const { day } = useInventoryDates();
  const withKey = useIdempotencyKey(isStarted);
  const [chosenCount, setChosenCount] = useState(0);
  // The row that was pressed to get here is gone, and the focus with it.
  const nameField = useRef<HTMLInputElement>(null);
  useEffect(() => nameField.current?.focus(), []);
  const blank: StocktakeStart = {
    name: __('Stocktake %{date}', { date: day() }),
    locationId: place.id,
    type: 'full',
    products: { allSelected: false, ids: [] },
  };

  async function start(values: StocktakeStart, { setErrors }: FormHelpers<StocktakeStart>) {
    try {
      redirectTo(countStocktakePath(await withKey(values, (key) => startStocktake(values, key))));
    } catch (failure) {
      setErrors({
        _error: hasApiErrorCode(failure, 'no_products')
          ? __('There is nothing to count. Choose products whose stock isn’t unlimited.')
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
        <FormBinding.Form css={{ display: 'grid', gap: '300' }}>
          <StepHeading
            above={__('New stocktake')}
            title={__('What do you want to count?')}
            subtitle={place.name}
            steps={2}
            percentage={100}
          />
          <FormBinding.FormError />
          <FormBinding.NextDSTextField
            name="name"
            label={__('Stocktake name')}
            maxLength={255}
            selfRef={nameField}
          />
          <FormBinding.RadioMultipleField
            name="type"
            label={__('Type')}
            options={[
              { value: 'full', label: __('Full: every product') },
              { value: 'partial', label: __('Partial: the products that you select') },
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
          <Flex gap="100" justifyContent="flex-end">
            {onBack && (
              <Button variant="tertiary" onAction={onBack}>
                {__('Back')}
              </Button>
            )}
            <FormSubmitButton>{__('Start counting')}</FormSubmitButton>
          </Flex>
          <SelectedProductsModal.Route
            initialSelected={values.products}
            onSubmit={({ selectedProductsCount, ...products }) => {
              setChosenCount(selectedProductsCount);
              void setFieldValue('products', products);
            }}
          />
        </FormBinding.Form>
      )}
    </FormBinding>
  );
}
