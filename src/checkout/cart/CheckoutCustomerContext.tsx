/*
 * Gives the cart one shared view of the sale's client, the group's organizer, the services that a
 * membership covers and the state of the picker. The ids come from the order and key a single
 * read; the records are then selected from the Redux store by id, while the coverage comes from
 * the result of the read. A change of client goes through the cart actions and counts as loading
 * until it settles.
 */
import { createContext, type ReactNode, use, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  getServicesInMembership,
  type ServicesInMembership,
} from '#src/checkout/items/membershipCoverage.ts';
import { useCheckoutOrderContext } from '#src/checkout/new-sale/CheckoutOrderContext.ts';
import { useCheckoutCartActions } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { pointOfSalesApi } from '#src/checkout/sale-drawer/pointOfSalesApi.ts';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import type { CustomerDetails, CustomerV2 } from '#src/clients/shared/CustomerV2.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { useCheckoutClientPicker } from './useCheckoutClientPicker.ts';

interface CheckoutCustomerValue {
  isLoading: boolean;
  /** Null for a walk-in, and for a client whom the person may not see. */
  customer: CustomerV2 | null;
  /** The organizer of the group, when one of its guests is checked out. */
  groupOwner: CustomerDetails | null;
  /**
   * Null when the sale has no client of its own, and while the read has no result yet.
   */
  servicesInMembership: ServicesInMembership | null;
  /**
   * Rejects when the update of the order rejects, so callers have to handle a failure.
   */
  changeCustomer: (id: string | null) => Promise<void>;
  customerPicker: ReturnType<typeof useCheckoutClientPicker>;
}

const doNothing = () => {};

export const CheckoutCustomerContext = createContext<CheckoutCustomerValue>({
  isLoading: false,
  customer: null,
  groupOwner: null,
  servicesInMembership: null,
  changeCustomer: () => Promise.resolve(),
  customerPicker: {
    isCustomerPickerOpen: false,
    openCustomerPicker: doNothing,
    closeCustomerPicker: doNothing,
    toggleCustomerPicker: doNothing,
  },
});

export const useCheckoutCustomer = () => use(CheckoutCustomerContext);

/**
 * A sale works without this data: if loading fails, the card shows what is known, and no service is marked as covered.
 */
async function loadCheckoutClient(customerId: string | null, fallbackId: string | null) {
  // With allSettled, a failed client read doesn't lose the plans. Without a customerId the second
  // entry isn't a request but a falsy value that counts as fulfilled, which is why the value is
  // checked below as well. The assertion holds because the provider passes a key only when one of
  // the ids is set.
  const [, plans] = await Promise.allSettled([
    readCustomerV2((customerId ?? fallbackId)!),
    customerId && pointOfSalesApi.readCheckoutPaidPlanInstances({ customerId }),
  ]);
  const memberships = plans.status === 'fulfilled' && plans.value ? plans.value.body.data : [];
  return getServicesInMembership(memberships.map(toRow));
}

const useClient = (id: string | null) =>
  useSelector((state: StoreState) => customerV2Selectors.getCustomerV2(state, id));

export function CheckoutCustomerProvider({ children }: { children: ReactNode }) {
  const { order, isFetching } = useCheckoutOrderContext();
  const { updateCustomer } = useCheckoutCartActions();
  const customerId = order?.customerId ?? null;
  const ownerId = order?.groupOwnerId ?? null;
  // A count and not a flag: two overlapping changes take it through 1, 2, 1, 0, so the first one
  // to finish doesn't end the loading state.
  const [changes, setChanges] = useState(0);
  const { data: loaded } = useNewestRead(customerId || ownerId ? [customerId, ownerId] : undefined, () =>
    loadCheckoutClient(customerId, ownerId),
  );

  const customer = useClient(customerId);
  // A guest without a client record still triggers a read for the organizer, but its result must
  // not count as coverage for the guest.
  const coverage = (customerId && loaded) || null;
  // The last condition of isLoading ends as soon as the coverage is there, even if the client
  // couldn't be read. Otherwise the card of such a client would load forever.
  const value = {
    isLoading: isFetching || changes > 0 || Boolean(customerId && !customer && !coverage),
    customer,
    groupOwner: useClient(ownerId),
    servicesInMembership: coverage,
    async changeCustomer(id: string | null) {
      setChanges((count) => count + 1);
      // The count goes down after a failure too, and the rejection still reaches the caller.
      await updateCustomer(id).finally(() => setChanges((count) => count - 1));
    },
    customerPicker: useCheckoutClientPicker(),
  };
  return <CheckoutCustomerContext value={value}>{children}</CheckoutCustomerContext>;
}
