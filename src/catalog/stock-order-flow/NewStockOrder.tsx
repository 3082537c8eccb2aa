import { useState } from 'react';
import { useSelector } from 'react-redux';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { InventoryItemRow } from '#src/catalog/inventory/InventoryItemRow.tsx';
import { productSupplierSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { flowColumn } from '#src/catalog/inventory/listPageParts.tsx';
import { LocationChoice } from '#src/catalog/inventory/LocationChoice.tsx';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { SelectableRowsSkeleton } from '#src/catalog/lists/listSkeletons.tsx';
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
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { BackButton, OrderStepHeading } from './flowParts.tsx';

const { Header, Container } = Modal.FullScreen;

type Source = Omit<StockOrderRoute, 'locationId'>;

/** A supplier's drawer has answered the first question already. */
function givenSource(): Source | undefined {
  const { supplierId } = (currentHistory().location.state ?? {}) as Pick<Source, 'supplierId'>;
  return supplierId ? { type: 'purchase', supplierId } : undefined;
}

/** From where to where. Then a draft is made, and the flow goes on at its address. */
export default function NewStockOrder() {
  const locations = useStockLocations();
  const [source, setSource] = useState(givenSource);
  const [isStarting, setIsStarting] = useState(false);
  // A spare empty draft does no harm.
  const withKey = useIdempotencyKey<StockOrderRoute>(() => false);

  function start(route: StockOrderRoute) {
    setIsStarting(true);
    withKey(route, (key) => createStockOrder(route, key))
      .then(
        (orderId) => redirectTo(editStockOrderPath(orderId), { keepQueryParams: true }),
        handleInventoryError,
      )
      .finally(() => setIsStarting(false));
  }
  const chooseSource = (chosen: Source) =>
    locations.length === 1 ? start({ ...chosen, locationId: locations[0]!.id }) : setSource(chosen);

  const above = __('New stock order');
  return (
    <Modal.FullScreen isOpen title={above} onClose={returnToStockOrders}>
      <Header
        title={above}
        prefix={source && <BackButton onAction={() => setSource(undefined)} />}
        onClose={returnToStockOrders}
      />
      <Container>
        <div className={flowColumn} aria-busy={isStarting} inert={isStarting}>
          {source ? (
            <>
              <OrderStepHeading key="to" step={2} above={above} title={__('Where should it be delivered?')} />
              <LocationChoice
                locations={locations.filter(({ id }) => id !== source.sourceLocationId)}
                onChoose={(locationId) => start({ ...source, locationId })}
              />
            </>
          ) : (
            <>
              <OrderStepHeading
                key="from"
                step={1}
                above={above}
                title={__('Where does the stock come from?')}
              />
              <SectionTitle>{__('Buy from a supplier')}</SectionTitle>
              <SupplierChoice onChoose={(supplierId) => chooseSource({ type: 'purchase', supplierId })} />
              {locations.length > 1 && (
                <>
                  <SectionTitle>{__('Transfer from a location')}</SectionTitle>
                  <LocationChoice
                    locations={locations}
                    onChoose={(sourceLocationId) => chooseSource({ type: 'transfer', sourceLocationId })}
                  />
                </>
              )}
            </>
          )}
        </div>
      </Container>
    </Modal.FullScreen>
  );
}

const SectionTitle = ({ children }: { children: string }) => (
  <Text as="h3" font="header-xs-semibold" css={{ marginBlockStart: '100' }}>
    {children}
  </Text>
);

function SupplierChoice({ onChoose }: { onChoose: (supplierId: string) => void }) {
  const suppliers = useSelector(productSupplierSelectors.getInventoryProductSupplierList);
  const { loading, error, retry } = useLoadOnMount(() => inventoryApi.readInventoryProductSupplierList());

  if (loading) return <SelectableRowsSkeleton count={3} hasCheckbox={false} hasDescription />;
  if (error) return <LoadFailure isWhole error={error} onRetry={retry} />;
  return (
    <div>
      {suppliers.map(({ id, name, productsCount }) => (
        <InventoryItemRow
          key={id}
          {...{ id, name, productsCount }}
          avatar={<SupplierAvatar name={name} size="m" />}
          onSelectHandler={() => onChoose(id)}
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
    </div>
  );
}
