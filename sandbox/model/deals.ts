import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Portion } from './orders.ts';

/** Which services and products something is good for; null is all of them. */
export interface Scope {
  pricingLevelIds: string[] | null;
  productIds: string[] | null;
}

/** A discount that the team may give by its name, or a rise of the price at busy hours. */
export interface Deal extends Portion, Scope {
  id: string;
  businessId: string;
  kind: 'DISCOUNT' | 'SMART_INCREASE';
  name: string;
  active: boolean;
  /** When a rise holds, by the start of the booking. Weekday 0 is Sunday. */
  hours?: { weekdays: number[]; fromSeconds: number; toSeconds: number };
}

export function createTables() {
  const deals = new Table<Deal>('deals');
  return { deals, dealsOf: deals.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
