/*
 * Selects a client's avatar by the client's id, either strictly or with a substitute built from
 * the client's record.
 */
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { CustomerAvatar } from './avatars.ts';
import { Customer } from './Customer.ts';

type CustomerId = string | null | undefined;

export const customerAvatarSelectors = wrapSelectors({
  getCustomerAvatar: (session, id: CustomerId) => session.get(CustomerAvatar, id) ?? null,

  /** The avatar as far as the client's record describes it, until the avatar itself is loaded. */
  getCustomerAvatarWithFallback: (session, id: CustomerId) => {
    const avatar = session.get(CustomerAvatar, id);
    const customer = session.get(Customer, id);
    // A loaded avatar wins. An unknown or nameless client gives null.
    if (avatar || !customer?.name) return avatar ?? null;
    // Has no fetch time, which `isAvatarStale` counts as stale.
    return {
      avatar: null,
      firstName: customer.name,
      paymentMethodDefined: Boolean(customer.customerPaymentMethod || customer.paymentMethod),
      customerBlocked: customer.blocked,
      fetchedTimestamp: undefined,
    };
  },
});
