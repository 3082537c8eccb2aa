import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface Client {
  id: string;
  businessId: string;
  firstName: string;
  lastName: string;
  email: string | null;
  mobileNumber: string | null;
  /** A warning that staff see beside the name. */
  blocked: boolean;
  createdAt: string;
}

export function createTables() {
  const clients = new Table<Client>('clients');
  return { clients, clientsOf: clients.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
