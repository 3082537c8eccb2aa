/*
 * Tells the owner about the awards of their business and takes their choice of delivery.
 * Everything rests on one list sorted by year: its first award is the current one, the rest are
 * the previous ones, and a confirmation changes the first. The queries return awards from the
 * table, from which the field resolvers then build addresses of pictures.
 */
import { demandOwner } from '#sandbox/engines/access/demandOwner.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { AWARD_ASSET_TYPE, AWARD_DELIVERY } from '#src/engagement/wire.ts';
import type { PartnerAward } from './model.ts';

interface Language {
  language: string;
}

const newestFirst = ({ tables, workspace }: Visit) =>
  [...tables.partnerAwardsOf(workspace.id)].toSorted((a, b) => b.year - a.year);

/**
 * Lower-cases the type because the sizes of the pictures are kept under lower-case names. Any
 * language but Arabic becomes English.
 */
const pictureOf = (
  visit: Visit,
  { id }: PartnerAward,
  type: string,
  language: string,
  locationId?: string,
) => {
  const address = new URL(visit.addressOf(`/award-pictures/${id}/${type.toLowerCase()}`));
  address.searchParams.set('language', language === 'ar' ? 'ar' : 'en');
  if (locationId) address.searchParams.set('location', locationId);
  return address.href;
};

export default {
  Query: {
    QuorvelAwards_annualPartnerAward(_, _args, visit) {
      demandOwner(visit);
      const [award] = newestFirst(visit);
      // The status isn't stored: it follows from whether a delivery has been saved. A business
      // without awards gets no answer here rather than a refusal.
      return award && { ...award, deliveryStatus: award.delivery ? 'CONFIRMED' : 'PENDING' };
    },
    QuorvelAwards_annualPartnerAwardsPrevious(_, _args, visit) {
      demandOwner(visit);
      return newestFirst(visit).slice(1);
    },
  },

  QuorvelAwards_AnnualPartnerAward: {
    assets(award: PartnerAward, { language }: Language, visit) {
      const locations = visit.tables.locationsOf(award.businessId).filter(({ deletedAt }) => !deletedAt);
      // With three locations there are three QR codes but one picture of every other type, which
      // has no location. Without locations there are no QR codes.
      return Object.values(AWARD_ASSET_TYPE).flatMap((type) => {
        // Each QR code leads to the page of one location.
        const places = type === AWARD_ASSET_TYPE.QR_CODE ? locations.map(({ id }) => id) : [undefined];
        return places.map((locationId) => ({
          type,
          url: pictureOf(visit, award, type, language, locationId),
          locationId,
        }));
      });
    },
  },
  QuorvelAwards_PreviousAward: {
    badgeUrl: (award: PartnerAward, { language }: Language, visit) =>
      pictureOf(visit, award, AWARD_ASSET_TYPE.AWARD, language),
  },

  Mutation: {
    QuorvelAwards_annualPartnerAwardDeliveryConfirm(
      _,
      { input }: { input: { deliveryOption: string; locationId?: string | null } },
      visit,
    ) {
      demandOwner(visit);
      const [award] = newestFirst(visit);
      if (!award) throw new Refusal(404, 'This business doesn’t have an award.');
      const { deliveryOption: option, locationId = null } = input;
      if (!Object.values(AWARD_DELIVERY).some((known) => known === option))
        throw new Refusal(422, 'This delivery doesn’t exist.');
      // Only a delivery to a single address depends on a location, so the other options skip this
      // check.
      if (option === AWARD_DELIVERY.SINGLE_ADDRESS) visit.own(visit.tables.locations, locationId);
      // A confirmation in the very millisecond of the deadline still counts. Until then the owner
      // can confirm again, which replaces the earlier choice.
      if (Date.parse(award.confirmationDeadline) < visit.world.clock.milliseconds)
        throw new Refusal(422, 'The award packs are already on their way.', { code: 'DEADLINE_PASSED' });
      visit.tables.partnerAwards.change(award.id, { delivery: { option, locationId } });
      return { isSuccess: true };
    },
  },
} satisfies Resolvers;
