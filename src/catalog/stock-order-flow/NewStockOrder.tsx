/*
 * Runs the first two steps of a new stock order: choosing a source and choosing a destination. The
 * chosen source is kept in state until a location completes the route, and then a draft is created
 * on the server. The person is redirected to the draft's edit address, where `StockOrderFlow`
 * takes over with the products. With a single stock location there is nothing to ask about
 * delivery, so choosing a supplier creates the draft at once.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { InventoryItemRow } from '#src/catalog/inventory/InventoryItemRow.tsx';
import { productSupplierSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { LocationChoice } from '#src/settings/shared/LocationChoice.tsx';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { editStockOrderPath, INVENTORY_PATHS } from '#src/catalog/paths.ts';
import { handleInventoryError, inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { returnToStockOrders } from '#src/catalog/stock-orders/stockOrderParts.tsx';
import { createStockOrder, type StockOrderRoute } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { SupplierAvatar } from '#src/catalog/suppliers/SupplierAvatar.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

/**
 * What is known after the first step: a supplier for a purchase, or a source location for a
 * transfer.
 */
type Source = Omit<StockOrderRoute, 'locationId'>;

// Keeps the filters of the list behind it.
const EVERY_KEY = [''];

/** When opened from a supplier's drawer, the supplier is already known. */
function givenSource(): Source | undefined {
  // The history state is empty when the address is opened directly, hence the fallback to an empty
  // object.
  const { supplierId } = (currentHistory().location.state ?? {}) as Pick<Source, 'supplierId'>;
  return supplierId ? { type: 'purchase', supplierId } : undefined;
}

/** Asks where the goods come from and where they go. Then a draft is created, and the flow continues at its address. */
export default function NewStockOrder() {
  const locations = useStockLocations();
  // `givenSource` is passed uncalled, so React runs it for the first render and later changes to
  // the history state don't replace the choice.
  const [source, setSource] = useState(givenSource);
  const [isStarting, setIsStarting] = useState(false);
  // The key is tied to the route, so that repeating a request for the same route can be recognised
  // as a repeat and needn't create a second draft.
  const withKey = useIdempotencyKey<StockOrderRoute>(() => false);

  // Creates the draft and moves on to it. The redirect replaces this address, so going back
  // doesn't return to a finished question. `isJustMade` tells the next screen that it may delete
  // the draft if the person leaves it untouched. The error handler is the second argument of
  // `then`, so it handles a failed creation and not an error thrown by the redirect. `finally`
  // unlocks the choice in both cases.
  function start(route: StockOrderRoute) {
    setIsStarting(true);
    withKey(route, (key) => createStockOrder(route, key))
      .then(
        (orderId) =>
          redirectTo(editStockOrderPath(orderId), { keepQueryParams: true, userState: { isJustMade: true } }),
        handleInventoryError,
      )
      .finally(() => setIsStarting(false));
  }

  return (
    <WizardModal
      title={__('New stock order')}
      basePath={INVENTORY_PATHS.NEW_STOCK_ORDER}
      keptQueryKeys={EVERY_KEY}
      initialStepId={source ? 'delivery' : 'source'}
      stepsAfter={2}
      onClose={returnToStockOrders}
      steps={[
        {
          id: 'source',
          content: (
            <SourceStep
              locations={locations}
              onChoose={(chosen) => {
                // Needed even when the draft is started right below, because the delivery step is
                // ready and has content just when `source` is set.
                setSource(chosen);
                // Uses `chosen` and not `source`, since the state set above isn't visible until
                // the next render.
                if (locations.length === 1) start({ ...chosen, locationId: locations[0]!.id });
              }}
            />
          ),
        },
        {
          id: 'delivery',
          isReady: Boolean(source),
          content: source && (
            <WizardStepFrame title={__('Where should it be delivered?')} nextButton={null}>
              <div aria-busy={isStarting} inert={isStarting}>
                <LocationChoice
                  locations={locations.filter(({ id }) => id !== source.sourceLocationId)}
                  onChoose={(locationId) => start({ ...source, locationId })}
                />
              </div>
            </WizardStepFrame>
          ),
        },
      ]}
    />
  );
}

/**
 * Offers suppliers, and transfers if there are at least two locations, since a transfer needs a
 * place to come from and another to go to. With locations A, B and C, choosing a transfer from A
 * leaves B and C for the delivery step. A purchase has no source location, so there all three
 * remain.
 */
function SourceStep({
  locations,
  onChoose,
}: {
  locations: ReturnType<typeof useStockLocations>;
  onChoose: (source: Source) => void;
}) {
  const { goToNext } = useWizardContext();
  const suppliers = useSelector(productSupplierSelectors.getInventoryProductSupplierList);
  // The suppliers are selected from the store, and this read fills it. The step waits until the
  // read ends, so "Add supplier" isn't offered just because the list hasn't arrived yet.
  const { loading, error, retry } = useLoadOnMount(() => inventoryApi.readInventoryProductSupplierList());

  // The parent is told first, because the delivery step can't be entered without a source. With
  // one location the parent starts the draft itself, and going to the next step would show a
  // question that is already answered.
  function choose(source: Source) {
    onChoose(source);
    if (locations.length > 1) goToNext();
  }

  return (
    <WizardStepFrame
      title={__('Where does the stock come from?')}
      nextButton={null}
      waiting={(loading || Boolean(error)) && { error, retry }}
    >
      <section>
        <SectionTitle>{__('Buy from a supplier')}</SectionTitle>
        {suppliers.map(({ id, name, productsCount }) => (
          <InventoryItemRow
            key={id}
            id={id}
            name={name}
            productsCount={productsCount}
            avatar={<SupplierAvatar name={name} size="m" />}
            onSelectHandler={() => choose({ type: 'purchase', supplierId: id })}
          />
        ))}
        {!suppliers.length && (
          <Button
            variant="secondary"
            icon={PlusIcon}
            iconPosition="left"
            onAction={() => navigateTo(INVENTORY_PATHS.NEW_SUPPLIER)}
          >
            {__('Add supplier')}
          </Button>
        )}
      </section>
      {locations.length > 1 && (
        <section>
          <SectionTitle>{__('Transfer from a location')}</SectionTitle>
          <LocationChoice
            locations={locations}
            onChoose={(sourceLocationId) => choose({ type: 'transfer', sourceLocationId })}
          />
        </section>
      )}
    </WizardStepFrame>
  );
}

const SectionTitle = ({ children }: { children: string }) => (
  <Text as="h2" font="header-xs-semibold" mb="100">
    {children}
  </Text>
);
