// Services with add-ons and service charges, and refunds of a part or of everything.
import { deskOf } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import type { Random } from '#sandbox/world/Random.ts';

export function sellingWithTaxes(salon: Salon, random: Random): Record<string, Action> {
  const { tables, cart, write, pay, refundable } = salon;
  const { pick, chance, below } = random;
  const { menuOf, team } = deskOf(salon, random);
  // The add-ons that can be sold with a level, from all groups of its service.
  const addOnsFor = ({ serviceId }: PricingLevel) =>
    tables.services.need(serviceId).addOnGroupIds.flatMap((id) => tables.addOnsOf(id));
  // Shared by both actions: giving money back draws from the sales made here, so it does nothing
  // until one has been paid.
  const sales: string[] = [];

  return {
    async 'a service with extras is sold'() {
      const place = pick(PLACES);
      const who = pick(team(place));
      // People may have no service with add-ons at this place. The action then ends before a cart
      // is opened, so no empty order is left behind.
      const level = pick(menuOf(who, place).filter((one) => addOnsFor(one).length));
      if (!level) return;
      const { id: orderId } = await cart({ place });
      let order = await write('addItemToOrder', {
        orderId,
        itemType: 'SERVICE_PRICING_LEVEL',
        itemId: level.id,
        employeeId: who.id,
        addOns: [{ id: pick(addOnsFor(level)).id, quantity: 1 }],
      });
      // About six in ten sales get a service charge, if there is a template. `order` is replaced
      // by the answer of each write, so that `pay` gets the order with the charge included.
      const charges = chance(0.6) ? tables.serviceChargeTemplatesOf(SALON) : [];
      if (charges.length)
        order = await write('addServiceCharge', { orderId, serviceChargeTemplateId: pick(charges).id });
      const { saleId } = await pay(order, 'CASH');
      if (saleId) sales.push(saleId);
      return { did: 'a service with extras is sold' };
    },
    async 'money is given back'() {
      // Drawing from the last ten sales lets the same sale come up again, so several partial
      // refunds of one sale can happen.
      const saleId = pick(sales.slice(-10));
      if (!saleId) return;
      const { amount, paymentMethods } = await refundable(saleId);
      // In about four of ten runs everything that is left is given back, otherwise a random part
      // of it in cents. A part of zero ends the action, as when the sale is already refunded in
      // full.
      const part = chance(0.4) ? cents(amount) : below(cents(amount));
      if (!part) return;
      await salon.refund(saleId, amount, paymentMethods[0]!.paymentMethodId, pounds(part));
      return { did: 'money is given back' };
    },
  };
}
