/** The permissions needed to merge clients, since nobody should merge details that they can't see. */
export const MERGE_ACCESS = {
  keys: ['can_see_customer_details', 'can_see_customer_full_name', 'can_see_customer_contact_details'],
} as const;
