/** Refuses a request that would end something. It names what depends on it, until `isConfirmed` is sent. */
export const UNCONFIRMED = 'unconfirmed';

/** What can't end without a look at what depends on it. */
export type DependentKind =
  | 'locations'
  | 'employees'
  /** The signed-in person's own place in the team. */
  | 'own-place'
  | 'own-account'
  | 'clients'
  | 'client-tags'
  | 'client-sources'
  | 'tax-rates'
  | 'products'
  | 'voucher-templates';

export type DependentType =
  /** They go to another location. */
  | 'MOVING_APPOINTMENTS'
  | 'MOVING_WAITLIST_ENTRIES'
  | 'MOVING_PRODUCTS'
  | 'MOVING_STOCK_ORDERS'
  /** They stay with somebody who has left. */
  | 'STAYING_APPOINTMENTS'
  | 'KEPT_APPOINTMENTS'
  /** A colleague takes them over. */
  | 'INHERITED_APPOINTMENTS'
  /** Nobody can take them over. */
  | 'ORPHANED_APPOINTMENTS'
  /** Among those taken over, they are at the same time as others. */
  | 'OVERLAPPING_APPOINTMENTS'
  | 'WALLET_MONEY'
  /** To somebody who has left. */
  | 'TRANSFERRED_CALLS'
  | 'CANCELED_APPOINTMENTS'
  /** Their payment has begun. */
  | 'PAID_APPOINTMENTS'
  /** The person who asks may not cancel them. */
  | 'UNCHANGEABLE_APPOINTMENTS'
  | 'APPOINTMENTS_ON_CLOSED_DAYS'
  | 'PREPAID_SESSIONS'
  | 'PREPAID_PRODUCTS'
  /** Gift cards and vouchers. They stay valid for whoever has the code. */
  | 'VALUABLES'
  /** They cover nothing else. */
  | 'UNUSABLE_VOUCHERS'
  /** Clients hold them, and can't use them for anything else. */
  | 'CLIENT_REWARDS'
  | 'PACKAGES_ON_SALE'
  /** They are on their way, or will be ordered. */
  | 'STOCK_ORDERS'
  | 'CAMPAIGNS_TO_COME'
  | 'CLIENT_SEGMENTS'
  /** They get its rewards and message. */
  | 'CLIENTS_REACHING_TIER'
  /** The locations where it is the default. */
  | 'DEFAULT_TAXES';

/** Something that depends on the records that are about to end. */
export interface Dependent {
  type: DependentType;
  /** Has to be settled first: confirming doesn't help. */
  isBlocking: boolean;
  count: number;
  names: readonly string[];
  money: { amount: string; currencyCode: string } | null;
}

declare module '#src/core/wire.ts' {
  interface WireRecords {
    /** The id is the type. */
    dependents: Omit<Dependent, 'type'>;
  }
}
