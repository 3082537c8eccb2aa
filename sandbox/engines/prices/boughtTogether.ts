// A membership or package also pays for services of the day on which it is bought, in the same cart.
import { periodBefore, type Till } from './periods.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import { discountOfBenefit, isBenefitFor, isValidAt } from './packageBenefits.ts';
import { type Cover, discountOfMembership, isMembershipFor } from './setAside.ts';

/** They count on the ids that it will have once it is sold. */
export function coversInCart(till: Till, cart: Cart, day: string): Cover[] {
  const { clientId, locationId, items } = cart;
  if (!clientId || day > till.today) return [];
  return items.flatMap(({ issuedId, membership, package: terms }): Cover[] => {
    if (!issuedId) return [];
    const lastDay = '9999';
    // A renewal only begins after the period before it.
    const isForLater =
      membership &&
      (periodBefore(till, clientId, { templateId: membership.id })?.validUntil ?? '') >= till.today;
    if (membership && !isForLater)
      return [
        {
          discount: {
            ...discountOfMembership({ id: issuedId, name: membership.name }),
            boughtWith: { type: 'SERVICES', quantity: membership.sessions },
          },
          left: membership.sessions ?? Infinity,
          lastDay,
          isFor: (item) => isMembershipFor(membership, item),
        },
      ];
    if (!terms || !isValidAt(till.tables, terms, locationId)) return [];
    return terms.benefits.map((benefit, index) => ({
      discount: {
        ...discountOfBenefit({ sold: terms, benefit: { id: `${issuedId}-${index + 1}` } }),
        boughtWith: { type: benefit.type, quantity: benefit.quantity },
      },
      left: benefit.quantity ?? Infinity,
      lastDay,
      isFor: (item) => isBenefitFor(benefit, item),
    }));
  });
}
