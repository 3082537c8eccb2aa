// Clients in the format that the older screens use.
import { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { Customer } from '#src/core/entities/Customer.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { CustomerStatistic } from './clientModels.ts';
import { Sale, SaleItem } from '#src/clients/shared/Sale.ts';

type Id = string | null | undefined;

/**
 * Follows the ids on the customer to the sales, then from each sale to its items. Each item is
 * copied before `saleDate` is added, so the entities in the store stay as they are. The copies are
 * new objects on each run.
 */
const saleItemsOf = (session: Session, id: Id) =>
  session
    .many(Sale, session.get(Customer, id)?.sales)
    .flatMap(({ saleItems, invoiceDate }) =>
      session.many(SaleItem, saleItems).map((item) => ({ ...item, saleDate: invoiceDate })),
    );

export const customerSelectors = wrapSelectors({
  getCustomer: (session, id: Id) => session.get(Customer, id) ?? null,
  getCustomerStatistic: (session, id: Id) =>
    session.many(CustomerStatistic, session.get(Customer, id)?.statistics)[0] ?? null,
  // When the product isn't in the store, `productData` is an empty object, so readers can look up
  // its fields without a null check.
  getCustomerSaleProducts: (session, id: Id) =>
    saleItemsOf(session, id)
      .filter(({ product }) => product)
      .map((item) => ({ ...item, productData: session.get(InventoryProduct, item.product) ?? {} })),
  getCustomerSaleServices: (session, id: Id) =>
    saleItemsOf(session, id).filter(({ servicePricingLevel }) => servicePricingLevel),
});
