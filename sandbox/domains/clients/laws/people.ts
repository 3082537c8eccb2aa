// Regulars who pay ahead and earn rewards: gift cards, vouchers, memberships, packages, points and deals.
import type { People } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { benefitsOf } from './benefits.ts';
import { purchasesOf } from './purchases.ts';
import { refundsOf } from './refunds.ts';
import { meetRegulars } from './regulars.ts';
import { renewalsOf } from './renewals.ts';
import { visitsOf } from './visits.ts';

export { prepare } from './offers.ts';

/**
 * Brings five groups of actions together on one shared state. The regulars are met once, so every
 * group gets the same salon, random source, desk and list of sales, and a sale that a purchase
 * adds can later be picked by a refund. The weights are tied to the actions only by their names,
 * so a renamed action needs its new name in both places.
 */
export function people(salon: Salon, random: Random): People {
  const regulars = meetRegulars(salon, random);
  return {
    actions: {
      ...visitsOf(regulars),
      ...purchasesOf(regulars),
      ...refundsOf(regulars),
      ...benefitsOf(regulars),
      ...renewalsOf(regulars),
    },
    often: {
      'booked by a regular': 9,
      'visit paid': 9,
      'something bought ahead': 5,
      'walked in': 4,
      'paid ahead': 3,
      'draft paid': 3,
      'visit moved': 3,
      'booked online': 3,
      'deposit taken': 3,
      'called off': 2,
      'changed in the drawer': 2,
      voided: 2,
      'points spent': 2,
      'membership resumed': 2,
      'membership renewed by link': 6,
    },
  };
}
