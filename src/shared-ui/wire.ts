/** Refuses a request that would end something. It names what depends on it, until `isConfirmed` is sent. */
export const UNCONFIRMED = 'unconfirmed';

/** What can't end without a look at what depends on it. */
export type DependentKind = 'locations';

export type DependentType =
  /** They go to another location. */
  'MOVING_APPOINTMENTS' | 'MOVING_WAITLIST_ENTRIES';

/** Something that depends on the records that are about to end. */
export interface Dependent {
  type: DependentType;
  /** Has to be settled first: confirming doesn't help. */
  isBlocking: boolean;
  count: number;
  names: readonly string[];
  /** Money, as a decimal text. */
  amount: string | null;
}

declare module '#src/core/wire.ts' {
  interface WireRecords {
    /** The id is the type. */
    dependents: Omit<Dependent, 'type'>;
  }
}
