/*
 * Chooses what an empty list says: an invitation to add the first entry, or a hint that the
 * filters hide everything. `ListEmptyState` makes that choice, and the lists below it supply their
 * own texts, picture and action. Those actions depend on the user's permissions.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState, type EmptyStateOptions } from '#src/design-system/empty-state/EmptyState.tsx';
import { __ } from '#src/reports/texts.ts';

export interface EmptyListProps {
  /** How many rows there are without any filter. */
  rowsCount: number;
  /** Shown with "No results found". */
  onClear?: () => unknown;
}

type ListEmptyStateProps = EmptyListProps &
  Pick<EmptyStateOptions, 'about' | 'pictureName' | 'header' | 'description' | 'action'>;

/** Nothing yet, or nothing that passes the filters. */
export function ListEmptyState({ rowsCount, onClear, about, pictureName, ...firstUse }: ListEmptyStateProps) {
  // Any query in the address counts as a filter, whatever its name. A lone question mark doesn't.
  const isFiltered = useLocationValue(({ search }) => search.length > 1);
  const noResults = {
    header: __('No results found'),
    description: __('Try adjusting your search and filters.'),
    action: onClear && { text: __('Clear all'), onAction: onClear },
  };
  // A list that has 12 rows without filters can only be empty because of one, even if the address
  // names none. The first-use texts therefore need both a count of 0 and no query.
  return (
    <EmptyState
      about={about}
      pictureName={pictureName}
      {...(rowsCount || isFiltered ? noResults : firstUse)}
    />
  );
}

/**
 * Gives a falsy value instead of an action to people who may not check out sales, so it can be
 * passed on as `action` directly. It reads a context and must be called as a hook.
 */
export function useNewSaleAction() {
  const { canCheckoutSales } = usePermissions();
  return (
    canCheckoutSales && {
      text: __('Create new sale'),
      qaType: 'new-sale',
      // The address is built at the press, not while drawing.
      onAction: () => navigateTo(newSaleUrl()),
    }
  );
}

export const SalesListEmptyState = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    about="sales"
    pictureName={__('Sale illustration')}
    header={__('No sales yet')}
    action={useNewSaleAction()}
  />
);

export const PaymentsListEmptyState = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    about="money"
    pictureName={__('Coins illustration')}
    header={__('No payments yet')}
    action={useNewSaleAction()}
  />
);

const NEW_APPOINTMENT = `${CALENDAR_PATHS.ROOT}${DRAWER_SEGMENT}${CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER}`;

export const AppointmentsListEmptyState = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    about="calendar"
    pictureName={__('Calendar illustration')}
    header={__('No appointments yet')}
    description={__('Add a new appointment.')}
    action={usePermissions().canBookAppointments && { text: __('Add'), linkTo: NEW_APPOINTMENT }}
  />
);
