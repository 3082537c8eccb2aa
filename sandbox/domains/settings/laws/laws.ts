// Taxes and receipts follow what people have set.
import { type Broken, lawsOf } from '#sandbox/laws/Field.ts';
import { cents, pounds, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem, Taxed } from '#sandbox/model/sales.ts';

export const GUESTS = ['checkout'];

/** A sale follows its last payment at once. */
const AT_ONCE = 120_000;

const partsOf = ({ items, serviceCharges }: Sale) => [...items, ...serviceCharges];
/**
 * Tax in cents, taken as gross minus net and not from `takenTaxes`, so that the listed taxes can
 * be checked against it.
 */
const taxIn = (parts: readonly Taxed[]) => total(parts, ({ gross, net }) => cents(gross) - cents(net));

export function laws({ tables }: Salon) {
  // Resolves a tax to the percentages behind it. A group is followed through its members, so a
  // group of 5 and 7.5 gives [5, 7.5]. No id, or an id that isn't found, gives an empty list,
  // which means untaxed.
  const ratesOf = (id: string | null | undefined): number[] => {
    const { memberIds = [], rate } = tables.taxRates.get(id ?? '') ?? {};
    return memberIds.length ? memberIds.flatMap(ratesOf) : rate ? [Number(rate)] : [];
  };
  /** What is set for an item at a location: its own tax, else that of its service, else the location's. */
  function taxesSetFor(
    { type, catalogId, parent }: Pick<SaleItem, 'type' | 'catalogId' | 'parent'>,
    sale: Pick<Sale, 'locationId' | 'items'>,
  ): number[] {
    const { locationId } = sale;
    const selling = tables.locationSelling.get(locationId);
    if (type === 'SERVICE_ADD_ON') {
      // There are three cases. An entry with a null tax means that the add-on is untaxed here, and
      // gives an empty list. An entry with an existing tax gives its rates. No entry, or one whose
      // tax is gone, goes on to the service below.
      const own = tables.addOns
        .need(catalogId)
        .itemLocationTaxRates?.find((one) => one.locationId === locationId);
      // A tax that was deleted isn't set any more.
      if (own && (!own.taxRateId || tables.taxRates.get(own.taxRateId))) return ratesOf(own.taxRateId);
      // The parent is looked up among the items of the same sale, and its own settings then
      // decide.
      return taxesSetFor(
        sale.items.find(({ id }) => id === parent!.id)!,
        sale,
      );
    }
    // An item of a service carries the id of a pricing level, so the service is reached through
    // that; for a product the id is that of the product itself.
    const [{ taxRateIds }, usual] =
      type === 'PRODUCT'
        ? [tables.products.need(catalogId), selling?.defaultProductTaxRateId]
        : [
            tables.services.need(tables.pricingLevels.need(catalogId).serviceId),
            selling?.defaultServiceTaxRateId,
          ];
    // `in` and not `??`: a null stored for this location means no tax, and must not fall back to
    // the location's default.
    return ratesOf(locationId in taxRateIds ? taxRateIds[locationId] : usual);
  }
  /** Whoever has paid a part before, or was sent a link, keeps the taxes of that day. */
  function isPaidAtOnce({ orderId, appointmentIds, createdAt }: Sale) {
    // A payment three minutes older than the sale is an earlier one, a payment 30 seconds older is
    // not. A payment by link counts as earlier however recent it is, since its amount was fixed
    // when the link was sent.
    const isEarlier = (payment: Payment) =>
      payment.paymentMethodType === 'PAY_BY_LINK' ||
      Date.parse(createdAt) - Date.parse(payment.createdAt) > AT_ONCE;
    return (
      !appointmentIds.some((visit) => tables.depositsOf(visit).some(({ isPrepayment }) => isPrepayment)) &&
      !tables.paymentsOfOrder(orderId).some(isEarlier)
    );
  }

  interface Seen {
    step: Step;
    newSales: readonly Sale[];
    after: { isWithTax: boolean };
  }
  /** The taxes of these items that aren't as they are set, or don't come to their amount. */
  function* wrongTaxes({ step, newSales, after }: Seen, types: readonly string[]): Iterable<Broken> {
    for (const sale of newSales) {
      // Refunds have a law of their own below, and sales with earlier payments may rightly carry
      // older taxes.
      if (sale.originalSaleId || !isPaidAtOnce(sale)) continue;
      for (const item of sale.items) {
        if (!types.includes(item.type)) continue;
        const should = taxesSetFor(item, sale);
        const is = item.takenTaxes.map(({ rate }) => Number(rate));
        // The rates of a group are added and not applied one on top of the other: 5 and 7.5 make
        // 12.5.
        const percent = total(should);
        // With 20% and prices that include tax, a gross of 12.00 holds 1200 × 20 / 120 = 200
        // cents. With prices before tax, a net of 10.00 gives 1000 × 20 / 100 = 200 cents.
        const due = after.isWithTax
          ? (cents(item.gross) * percent) / (100 + percent)
          : (cents(item.net) * percent) / 100;
        const tax = taxIn([item]);
        // Rates are compared as joined text, so their order counts too: "5,7.5" isn't "7.5,5". The
        // amount is compared only when the rates agree. It may be one cent off for rounding, and
        // the extra 0.01 leaves room for floating-point error.
        if (should.join() !== is.join())
          yield [`${step.did}: another tax`, `${item.name}: ${is}%, set ${should}%`];
        else if (Math.abs(tax - due) > 1.01)
          yield [`${step.did}: another amount`, `${item.name}: ${pounds(tax)} of ${item.gross}, ${is}%`];
      }
    }
  }

  return lawsOf({
    // The number of sales is enough to find the new ones later: `compare` slices the table from
    // that index. This needs new sales to be added at the end, and the count to cover all
    // businesses, which is why the filter comes after the slice.
    look: () => ({
      sales: tables.sales.all().length,
      isWithTax: tables.sellingSettings.need(SALON).pricesIncludeTax,
    }),
    compare: (_, before) => ({
      newSales: tables.sales
        .all()
        .slice(before.sales)
        .filter(({ businessId }) => businessId === SALON),
    }),
    always: {
      'what is sold is taxed as its location and its own settings say': (seen) =>
        wrongTaxes(seen, ['SERVICE_PRICING_LEVEL', 'PRODUCT']),
      'an add-on has its own tax, or else that of its service': (seen) =>
        wrongTaxes(seen, ['SERVICE_ADD_ON']),
      *'what is refunded takes its taxes along'({ step, newSales }) {
        for (const refund of newSales) {
          if (!refund.originalSaleId) continue;
          const sold = partsOf(tables.sales.need(refund.originalSaleId));
          // All refunds of the sale that still stand are taken together, so several small ones
          // can't drift away from the sold tax unnoticed.
          const refunds = tables.refundsOf(refund.originalSaleId).filter(({ voidance }) => !voidance);
          for (const { id, name, gross } of partsOf(refund)) {
            // A refunded part has the same id as the part that was sold, which is how the two are
            // matched.
            const isSame = (one: { id: string }) => one.id === id;
            const whole = sold.filter(isSame);
            const back = refunds.flatMap(partsOf).filter(isSame);
            // Refunds have negative amounts, hence the minus. If 120.00 with 20.00 tax was sold
            // and 30.00 is given back, the share is 0.25, and 2000 × 0.25 plus the refunded tax of
            // -500 comes to 0.
            const share = -total(back, (one) => cents(one.gross)) / total(whole, (one) => cents(one.gross));
            // Each refund is rounded.
            if (Math.abs(taxIn(whole) * share + taxIn(back)) > back.length)
              yield [step.did, `${name}: ${gross} with ${pounds(taxIn(back))} of ${pounds(taxIn(whole))}`];
            // No tolerance here, unlike above: however the single taxes were rounded, they must
            // add up to gross minus net to the cent.
            const listed = total(
              back.flatMap(({ takenTaxes }) => takenTaxes),
              ({ amount }) => cents(amount),
            );
            if (listed !== taxIn(back))
              yield [
                `${step.did}: its taxes don’t add up`,
                `${name}: ${pounds(listed)}, ${pounds(taxIn(back))}`,
              ];
          }
        }
      },
      // The lookup finds the new sale itself, so one match is normal and two are a clash. The
      // location is part of the key, so two locations may use the same number.
      *'no two receipts of a location have one number'({ step, newSales }) {
        for (const { locationId, receiptNumber } of newSales)
          if (tables.salesNumbered(`${locationId} ${receiptNumber}`).length > 1)
            yield [step.did, `${locationId}: ${receiptNumber}`];
      },
    },
  });
}
