import { Table } from '#sandbox/world/Table.ts';

/** A visit to the bank, by which a business shows that an account is its own. Its id is a secret. */
export interface BankConnection {
  id: string;
  legalEntityId: string;
  /** Where the person continues afterwards. */
  returnAddress: string;
  state: 'OPEN' | 'CONNECTED' | 'CANCELLED';
}

export const createTables = () => ({ bankConnections: new Table<BankConnection>('bankConnections') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
