/** Stands where a client's id would, for somebody who comes without being named. */
export const WALK_IN_CUSTOMER_ID = 'walk-in';
export const isWalkInCustomerId = (id: string | null | undefined) => id === WALK_IN_CUSTOMER_ID;

/** Stands for a client who is not saved yet. */
export const newClientPlaceholderId = 'new';
