// What clients have bought ahead. Each keeps its own copy of what the template said on that day.
import { Table } from '#sandbox/world/Table.ts';

interface Sold {
  id: string;
  businessId: string;
  clientId: string | null;
  saleId: string;
  saleItemId: string;
}

/** It has one code, which goes by the voucher's id. */
export interface SoldVoucher extends Sold {
  title: string;
  color: string;
  value: string;
  expirationPeriod: string;
  code: string;
}

export interface PackageInstance extends Sold {
  name: string;
  theme: string;
  price: string;
  benefitsCount: number;
  expiresOn: string;
}

export function createTables() {
  const soldVouchers = new Table<SoldVoucher>('soldVouchers');
  const packageInstances = new Table<PackageInstance>('packageInstances');
  return {
    soldVouchers,
    vouchersOfSale: soldVouchers.by(({ saleId }) => saleId),
    packageInstances,
    packagesOfSale: packageInstances.by(({ saleId }) => saleId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
