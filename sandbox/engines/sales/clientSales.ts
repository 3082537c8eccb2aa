import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

export const standingSalesOf = (tables: Tables, clientId: string) =>
  tables
    .salesOfClient(clientId)
    .filter(({ voidance }) => !voidance)
    .toSorted((a, b) => Date.parse(a.createdAt) - Date.parse(b.createdAt));

export const grossOf = ({ items, serviceCharges }: Sale) =>
  [...items, ...serviceCharges].map(({ gross }) => gross);

/** Together these match what every list and report shows for a sale, tips included. */
export const amountsIn = (sale: Sale) => [...grossOf(sale), ...sale.tips.map(({ amount }) => amount)];

/** What a client has bought, less what was refunded. */
export const totalSalesOf = (tables: Tables, clientId: string) =>
  addAmounts(...standingSalesOf(tables, clientId).flatMap(amountsIn));
