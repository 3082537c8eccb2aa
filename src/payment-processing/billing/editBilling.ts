/** The word in the address that opens the billing details for editing. */
export const EDIT_BILLING = 'edit-billing';
