import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { GtoAuthenticationType, GtoConnectionStatus } from '#src/reports/mall-gto/wire.ts';

/** Who has switched on the reports to malls, and when. Its id is the business's. */
export interface GtoIntegration {
  id: string;
  employeeId: string;
  activatedAt: string;
}

/** A location's connection to its mall's server. */
export interface GtoConnection {
  id: string;
  businessId: string;
  locationId: string;
  mallId: string;
  status: GtoConnectionStatus;
  tenantId: string;
  host: string;
  port: number;
  root: string;
  authenticationType: GtoAuthenticationType;
  username: string;
  password: string | null;
  /** The private key isn't stored. */
  publicKey: string | null;
  /** The first day whose turnover is still to be sent. */
  nextDay: string;
}

/** One day's file. Its id names the location and the day: the mall takes one for each. */
export interface GtoExport {
  id: string;
  businessId: string;
  locationId: string;
  day: string;
  at: string;
  saleCount: number;
  total: string;
  fileName: string;
  text: string;
}

/** The key with which a mall lets a tenant in. Its id is the location's. */
export interface MallKey {
  id: string;
  publicKey: string;
}

export function createTables() {
  const gtoConnections = new Table<GtoConnection>('gtoConnections');
  const gtoExports = new Table<GtoExport>('gtoExports');
  return {
    gtoIntegrations: new Table<GtoIntegration>('gtoIntegrations'),
    gtoConnections,
    gtoConnectionsOf: gtoConnections.by(ofBusiness),
    gtoExports,
    gtoExportsOf: gtoExports.by(ofBusiness),
    mallKeys: new Table<MallKey>('mallKeys'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
