import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { DataConnectionStatus } from '#src/reports/data-connector/wire.ts';

/** An analytics tool's access to the business's figures, with a sign-in of its own. */
export interface DataConnection {
  id: string;
  businessId: string;
  tool: string;
  displayName: string;
  status: DataConnectionStatus;
  createdAt: string;
  createdByEmployeeId: string;
  userName: string;
  /** Nothing before somebody has asked for one. */
  password: string | null;
  /** The team member who got the password, and so may still know it. */
  passwordById?: string;
  publicKey: string | null;
  /** The team member who has the private key to it. */
  publicKeyById?: string;
}

/** A tool has signed in and asked for a table. */
export interface DatabaseUse {
  id: string;
  businessId: string;
  connectionId: string;
  at: string;
  clientIp: string;
  /** In milliseconds. */
  duration: number;
}

export function createTables() {
  const dataConnections = new Table<DataConnection>('dataConnections');
  const databaseUses = new Table<DatabaseUse>('databaseUses');
  return {
    dataConnections,
    dataConnectionsOf: dataConnections.by(ofBusiness),
    databaseUses,
    databaseUsesOf: databaseUses.by(({ connectionId }) => connectionId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
