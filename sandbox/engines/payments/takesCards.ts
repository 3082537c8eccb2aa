import type { Tables } from '#sandbox/world/tables.ts';

/** Whether clients can pay by card. As long as they can’t, nobody is asked for a deposit or a card. */
export const takesCards = ({ businesses }: Tables, businessId: string) =>
  businesses.need(businessId).quorvelPayStatus === 'enabled';
