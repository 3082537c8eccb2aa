// What a text message says until somebody writes it.
import { languageFor, wordsIn } from '#sandbox/engines/messages/words.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { CAMPAIGN_TYPE as TYPE, type OfferConfiguration } from '#src/marketing/wire.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';

type Subject = Pick<Campaign, 'businessId' | 'campaignType' | 'offer'>;

/** The service or the package, where the offer is for a single one. */
function nameOfOnly(tables: Tables, offer: OfferConfiguration) {
  const { allServices, includedServicePricingLevelIds: levelIds, includedPackageIds: bundleIds } = offer;
  if (allServices || levelIds.length + bundleIds.length !== 1) return undefined;
  const level = tables.pricingLevels.get(levelIds[0]);
  return level ? tables.services.need(level.serviceId).name : tables.bundles.get(bundleIds[0])?.name;
}

/** Whether the offer is complete: a draft's may still lack its discount or its items. */
export const isWhole = (offer: OfferConfiguration) =>
  Number(offer.discountValue) > 0 &&
  (offer.discountType !== 'percentage' || Number(offer.discountValue) <= 100) &&
  (offer.allServices || offer.includedServicePricingLevelIds.length + offer.includedPackageIds.length > 0);

/** In the clients' language, not the writer's. */
function firstWords(tables: Tables, { businessId, campaignType, offer }: Subject): string {
  const business = tables.businesses.need(businessId);
  const { say, percent, money } = wordsIn(languageFor(undefined, business));
  if (campaignType === TYPE.VOUCHER)
    return say('A treat for someone special: vouchers from $1', business.name);
  if (campaignType !== TYPE.SPECIAL_OFFER || !offer || !isWhole(offer)) return '';
  const { discountType, discountValue, allServices } = offer;
  const discount = discountType === 'percentage' ? percent(discountValue) : money(discountValue, business);
  const name = nameOfOnly(tables, offer);
  if (name) return say('$1 off $2 at $3. Book here:', discount, name, business.name);
  return allServices
    ? say('$1 off your next visit to $2. Book here:', discount, business.name)
    : say('$1 off selected services at $2. Book here:', discount, business.name);
}

/** The draft with another subject. Words that somebody has written stay. */
export function aboutSomethingElse(tables: Tables, draft: Campaign, subject: Partial<Campaign>) {
  const isUnwritten = !draft.smsBody.trim() || draft.smsBody === firstWords(tables, draft);
  return isUnwritten ? { ...subject, smsBody: firstWords(tables, { ...draft, ...subject }) } : subject;
}
