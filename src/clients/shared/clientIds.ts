/** The id used for a walk-in, who has no client record. */
export const WALK_IN_CUSTOMER_ID = 'walk-in';
export const isWalkInCustomerId = (id: string | null | undefined) => id === WALK_IN_CUSTOMER_ID;

/** The id used for a client who hasn't been saved yet. */
export const newClientPlaceholderId = 'new';
