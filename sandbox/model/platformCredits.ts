import { Table } from '#sandbox/world/Table.ts';

/** A gift card of the platform's own, which a client has put into their account. */
export interface PlatformCredit {
  id: string;
  businessId: string;
  clientId: string;
  code: string;
  /** What it was worth at first; the payments made with it tell the rest. */
  value: string;
}

export function createTables() {
  const platformCredits = new Table<PlatformCredit>('platformCredits');
  return { platformCredits, platformCreditsOf: platformCredits.by(({ businessId }) => businessId) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
