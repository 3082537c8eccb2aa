import type { ComponentProps, ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import {
  calendarIllustration,
  coinsIllustration,
  salesIllustration,
} from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { __ } from '#src/reports/texts.ts';
import { ErrorPlaceholder } from '#src/shared-ui/loading/ErrorPlaceholder.tsx';

export interface EmptyListProps {
  /** How many rows there are without any filter. */
  rowsCount: number;
  /** Offered with "No results found". */
  clearAction?: ReactNode;
}

interface ListEmptyStateProps
  extends
    EmptyListProps,
    Pick<ComponentProps<typeof EmptyState>, 'header' | 'description' | 'primaryAction'> {
  picture: ComponentProps<typeof Image>['src'];
  alt?: string;
}

export const ListActionButton = (props: ButtonProps) => <Button variant="secondary" size="m" {...props} />;

/** Nothing yet, or nothing that passes the filters. */
export function ListEmptyState({
  rowsCount,
  clearAction,
  picture,
  alt = '',
  ...firstUse
}: ListEmptyStateProps) {
  const isFiltered = useLocationValue(({ search }) => search.length > 1);
  const noResults = {
    header: __('No results found'),
    description: __('Try adjusting your search and filters.'),
    secondaryAction: clearAction,
  };
  return (
    <EmptyState
      withBorder
      topSlot={<Image src={picture} alt={alt} css={{ width: '700' }} />}
      {...(rowsCount || isFiltered ? noResults : firstUse)}
    />
  );
}

function useNewSaleAction() {
  const { canCheckoutSales } = usePermissions();
  return (
    canCheckoutSales && (
      <ListActionButton qaType="new-sale" onAction={() => navigateTo(newSaleUrl())}>
        {__('Create new sale')}
      </ListActionButton>
    )
  );
}

export const SalesListEmptyState = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    picture={salesIllustration}
    alt={__('Sale illustration')}
    header={__('No sales yet')}
    primaryAction={useNewSaleAction()}
  />
);

export const PaymentsListEmptyState = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    picture={coinsIllustration}
    alt={__('Coins illustration')}
    header={__('No payments yet')}
    primaryAction={useNewSaleAction()}
  />
);

export const AppointmentsListEmptyState = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    picture={calendarIllustration}
    alt={__('Calendar illustration')}
    header={__('No appointments yet')}
    description={__('Add a new appointment.')}
  />
);

export const ListFailure = ({ onRetry }: { onRetry: () => unknown }) => (
  <ErrorPlaceholder noBackground btnText={__('Retry')} btnAction={onRetry} />
);
