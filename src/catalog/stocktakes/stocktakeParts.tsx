import type { ReactNode } from 'react';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryStocktake } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { WizardStepLayout, type WizardStepLayoutProps } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { WizardWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import {
  returnToStocktakes,
  StocktakeCountFiltersProvider,
  useStocktakeCountFilters,
} from './stocktakeCountFilters.tsx';
import { endStocktake } from './stocktakesApi.ts';

/** The full-screen view of the stocktake in the address. */
export function StocktakeScreen({ children }: { children: (stocktake: InventoryStocktake) => ReactNode }) {
  const { stocktakeId = '' } = useRouteParams();
  const { data, error, retry } = useRecord(
    InventoryStocktake,
    stocktakeId,
    inventoryApi.readInventoryStocktake,
  );
  return (
    <StocktakeCountFiltersProvider>
      <Modal.FullScreen
        isOpen
        disableAnimations
        title={data?.name ?? __('Stocktake')}
        width="fluid"
        onClose={returnToStocktakes}
      >
        {data ? (
          children(data)
        ) : (
          <StocktakeStep actionButtons={[]}>
            <WizardWaiting error={error} retry={retry} />
          </StocktakeStep>
        )}
      </Modal.FullScreen>
    </StocktakeCountFiltersProvider>
  );
}

/** Counting and review can be opened in any order, so they aren't numbered steps. */
export const StocktakeStep = (step: WizardStepLayoutProps) => (
  <WizardStepLayout
    {...step}
    width="medium"
    flowName={__('Stocktake')}
    showProgressBar={false}
    onClose={returnToStocktakes}
  />
);

const ALL = 'all';

export function StatusTabs({ withUnmatched = false }) {
  const { filterValues, setFilters } = useStocktakeCountFilters();
  const tabs = {
    [ALL]: __('All'),
    uncounted: __('Uncounted'),
    counted: __('Counted'),
    ...(withUnmatched && { unmatched: __('Unmatched') }),
  };
  return (
    <TabRail
      aria-label={__('Products')}
      variant="pill"
      renderPanel="none"
      selectedKey={Object.hasOwn(tabs, filterValues.status) ? filterValues.status : ALL}
      onSelectionChange={(key) => setFilters({ status: key === ALL ? '' : String(key), page: 1 })}
    >
      {Object.entries(tabs).map(([key, title]) => (
        <TabRail.Tab key={key} title={title} />
      ))}
    </TabRail>
  );
}

/** Both functions ask first. Ending a stocktake twice changes nothing on the server. */
export function useStocktakeEndings(id: string) {
  const withKey = useIdempotencyKey<string>(() => false);
  const end = (status: 'completed' | 'cancelled', done: string) =>
    withOutcome(
      withKey(status, (key) => endStocktake(id, status, key)),
      { done, failed: __('The stocktake couldn’t be updated. Try again.') },
    );
  return {
    complete: () =>
      void confirm({
        title: __('Complete stocktake?'),
        content: __(
          'The stock of the products you counted will be updated to match your count. Uncounted products stay as they are.',
        ),
        ctaLabel: __('Complete'),
        onConfirm: () => end('completed', __('Stocktake completed')),
      }),
    cancel: () =>
      void confirm({
        title: __('Cancel stocktake?'),
        content: __('Your stock will stay as it is, and you won’t be able to continue counting.'),
        ctaLabel: __('Cancel stocktake'),
        cancelLabel: __('Go back'),
        variant: 'destructive',
        onConfirm: () => end('cancelled', __('Stocktake canceled')),
      }),
  };
}
