// Businesses that invite others. How far an invited one has come is never stored.
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { addAmounts, compareAmounts } from '#src/localisation/money/money.ts';
import {
  REFERRAL_MILESTONE as MILESTONE,
  type Referral,
  type ReferralMilestoneStep,
  type ReferralProgram,
} from '#src/marketing/wire.ts';

/** In the money of the invited business. */
const CARD_PAYMENTS_WANTED = 1000;
/**
 * Payments of other types, such as cash, don't count towards the last step.
 */
const BY_CARD = ['TERMINAL', 'TAP_TO_PAY', 'QUORVEL_PAY', 'PAY_BY_LINK', 'PAY_BY_QR', 'MANUAL_CARD_ENTRY'];

/**
 * The steps in the order in which they are shown. `isReached` has to know each name, since it
 * judges a name that it doesn't know by the card payments.
 */
const STEPS: readonly ReferralMilestoneStep[] = [
  { name: MILESTONE.ACCOUNT_CREATED },
  { name: MILESTONE.PAYMENTS_ENABLED },
  { name: MILESTONE.PAYMENTS_PROCESSED, data: { collectedValue: CARD_PAYMENTS_WANTED } },
];

/** Always the same for a business, but hard to guess from other codes. */
export const referralCodeOf = ({ id }: Pick<Business, 'id'>) =>
  ((Number(id) * 2_654_435_761) % 2 ** 32).toString(36).toUpperCase().padStart(7, '0');

/**
 * Codes are in capitals, so what somebody typed is raised to capitals first. Without a code,
 * nothing matches.
 */
export const businessWithCode = (tables: Tables, code: string | undefined) =>
  tables.businesses.find((business) => referralCodeOf(business) === code?.toUpperCase());

export function noteReferral(world: World, code: string | undefined, invitedId: string) {
  const { tables, clock } = world;
  const inviter = code ? businessWithCode(tables, code) : undefined;
  // An unknown code, a business's own code and a second invitation are passed over without an
  // error. The first inviter stays.
  if (!inviter || inviter.id === invitedId || tables.businessReferrals.get(invitedId)) return;
  const createdAt = clock.now().toString();
  // The invited business's id is the key, so it can have only one inviter.
  tables.businessReferrals.add({ id: invitedId, businessId: inviter.id, createdAt });
  world.publish({ table: 'businessReferrals', businessId: inviter.id, ids: [invitedId] });
}

function isReached(tables: Tables, { id, quorvelPayStatus }: Business, step: string) {
  if (step === MILESTONE.ACCOUNT_CREATED) return true;
  if (step === MILESTONE.PAYMENTS_ENABLED) return quorvelPayStatus === 'enabled';
  const byCard = tables
    .paymentsTakenBy(id)
    .filter(({ paymentMethodType }) => BY_CARD.includes(paymentMethodType))
    .map(({ amount }) => amount);
  // The limit itself is enough: card payments of 600 and 400 reach it.
  return compareAmounts(addAmounts(...byCard), CARD_PAYMENTS_WANTED) >= 0;
}

export const referralProgramOf = (tables: Tables, business: Business): ReferralProgram => ({
  code: referralCodeOf(business),
  steps: STEPS,
  referrals: tables
    .businessReferralsOf(business.id)
    .toSorted((a, b) => b.createdAt.localeCompare(a.createdAt))
    .flatMap(({ id, createdAt }): Referral[] => {
      const invited = tables.businesses.get(id);
      // An invited business that no longer exists is left out of the list.
      if (!invited) return [];
      // Worked out at each reading, so a step can be lost again, for instance when
      // `quorvelPayStatus` is no longer enabled.
      const steps = STEPS.map((step) => ({ ...step, isReached: isReached(tables, invited, step.name) }));
      return [{ id, name: invited.name, createdAt, steps }];
    }),
});
