// Selling and redeeming prepaid things before the world began, through the same ledgers as today's checkout.
import { moveLedgers } from '#sandbox/engines/orders/pay.ts';
import { redeemBenefit } from '#sandbox/engines/prepaid/packages.ts';
import type { Purchase } from '#sandbox/engines/prices/sold.ts';
import { redeemPayment, refuseUnlessCovered } from '#sandbox/engines/prepaid/valuables.ts';
import { emptyCart, PLAIN, serviceItem, withTaxes } from '#sandbox/engines/prices/items.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Discount, Item } from '#sandbox/model/orders.ts';
import type { GiftCard, PackageInstance, SoldVoucher } from '#sandbox/model/soldPrepaid.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { openPast, type Paid } from '#sandbox/salons/pastSales.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * Takes its shape from the function below, so a helper added to the returned object appears in
 * this type without a second edit.
 */
export type PastPrepaid = ReturnType<typeof openPastPrepaid>;

/**
 * Returns helpers that share one past till, one clock and one part counter, so open it once per
 * fill and pass the result around.
 */
export function openPastPrepaid(site: Site) {
  const { tables, business, day } = site;
  const past = openPast(site, 380_000, 'C');
  // The cash method is the payment of each sale made here unless the caller hands over another, as
  // payWith does.
  const cash = past.paidBy('Cash')!;
  const employees = tables.employeesOf(business.id);
  const locationId = tables.locationsOf(business.id)[0]!.id;
  let parts = 0;
  // Counts up from prepaid-1, which keeps item ids distinct within one call of openPastPrepaid.
  const partId = () => `prepaid-${++parts}`;

  /** The counter so many days from today. Each call is a minute later than the last. */
  let minutes = 0;
  // Minutes start at 10:00 UTC on the chosen day. The count is shared by all days: the first call
  // gives 10:00, the 400th 16:39, and the 401st starts again at 10:00.
  const on = (days: number): Author => ({
    tables,
    today: day(days),
    now: new Date(Date.parse(day(days)) + (10 * 60 + (minutes++ % 400)) * 60_000).toISOString(),
    employeeId: employees[0]!.id,
    // Does nothing, so whatever the engines publish while the past is being written reaches
    // nobody.
    publish() {},
  });

  // Adds taxes before selling and stamps the sale with the author's time. The returned item is the
  // first one; a caller that sells several things must take the others from sale.items.
  function sell(author: Author, clientId: string | null, items: Item[], paid = cash): Purchase {
    const cart = withTaxes(tables, { ...emptyCart(tables, locationId, clientId), items });
    const sale = past.sell(cart, paid, author.now);
    return { sale, item: sale.items[0]! };
  }

  const prepaid = (type: Item['type'], name: string, listPrice: string, catalogId = ''): Item => ({
    ...PLAIN,
    type,
    name,
    listPrice,
    catalogId,
    id: partId(),
    employeeId: employees[0]!.id,
  });

  // Takes the service's first pricing level and the first employee who offers it. A name that the
  // business doesn't have throws, so the names used in fills must match the catalog.
  function service(name: string): Item {
    const { id } = tables.servicesOf(business.id).find((one) => one.name === name)!;
    return serviceItem(tables, emptyCart(tables, locationId), {
      id: partId(),
      catalogId: tables.pricingLevelsOf(id)[0]!.id,
      employeeId: employees.find(({ serviceIds }) => serviceIds.includes(id))!.id,
    });
  }

  // A discount of 100 percent brings the service down to nothing, and its id and type tell which
  // membership or benefit covered it.
  const covered = (name: string, by: Pick<Discount, 'id' | 'type' | 'name'>): Item => ({
    ...service(name),
    discounts: [{ ...by, valueType: 'PERCENTAGE', value: '100' }],
  });

  /** A service at this price, paid with the gift card or voucher alone. */
  function payWith(valuable: GiftCard | SoldVoucher, days: number, name: string, amount: string) {
    const author = on(days);
    // Gift cards have an ownerId and vouchers don't; this one test picks the payment type, the
    // wording and the client.
    const isCard = 'ownerId' in valuable;
    const paid: Paid = {
      paymentMethodType: isCard ? 'GIFT_CARD' : 'VOUCHER',
      paymentMethodId: valuable.id,
      description: `${isCard ? 'Gift card' : 'Voucher'} ${valuable.code}`,
    };
    // Comes before the sale, so a refusal thrown here leaves no sale behind.
    refuseUnlessCovered(author, { ...paid, amount });
    const clientId = isCard ? valuable.ownerId : valuable.clientId;
    const { sale } = sell(author, clientId, [{ ...service(name), listPrice: amount }], paid);
    // The sale was made with a single payment, so the first one is the one to redeem. Without this
    // step the sale would stand but the card or voucher would not be charged.
    redeemPayment(author, tables.paymentsOfSale(sale.id)[0]!);
    return sale;
  }

  function spendSession({ id, name, clientId }: Membership, days: number, serviceName: string) {
    const author = on(days);
    const { sale } = sell(author, clientId, [covered(serviceName, { id, name, type: 'PAID_PLAN_INSTANCE' })]);
    // The session is taken by the general ledger step, which gets the sale and nothing else about
    // the membership.
    moveLedgers(author, sale);
    return sale;
  }

  function spendBenefit(sold: PackageInstance, days: number, serviceName: string) {
    const author = on(days);
    const benefit = sold.benefits[0]!;
    const item = covered(serviceName, { id: benefit.id, name: sold.name, type: 'PREDEFINED' });
    const purchase = sell(author, sold.clientId, [item]);
    // Here the redemption needs the package, its benefit and the purchase. Only the first benefit
    // of a package is ever spent by this helper.
    redeemBenefit(author, sold, benefit, purchase);
    return purchase.sale;
  }

  const saleOf = ({ saleId }: { saleId: string }) => tables.sales.need(saleId);
  return {
    on,
    sell,
    prepaid,
    payWith,
    spendSession,
    spendBenefit,
    takeBack: (sold: { saleId: string }) => past.takeBack(saleOf(sold)),
    cancel: (sold: { saleId: string }) => past.cancel(saleOf(sold)),
  };
}
