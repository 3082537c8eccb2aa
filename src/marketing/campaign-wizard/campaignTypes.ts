/*
 * Defines what a text message campaign can be about and carries it between the saved campaign and
 * the form. `toTypeValues` fills the form from a saved offer or voucher, or with defaults;
 * `saveCampaignType` sends back only the part that belongs to the chosen type.
 * `isOfferTypeBlocked` reads the store at the moment of the call, so it doesn't by itself make a
 * component render again when the locations change.
 */
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { MegaphoneIcon } from '#src/design-icons/MegaphoneIcon.tsx';
import { PercentageIcon } from '#src/design-icons/PercentageIcon.tsx';
import {
  saveAsQuickUpdate,
  saveOffer,
  saveVouchers,
} from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_TYPE as TYPE,
  type CampaignType,
  OFFER_DAYS,
  type OfferConfiguration,
  type VoucherConfiguration,
} from '#src/marketing/wire.ts';

/** What a text message can be about. */
export const getCampaignTypeOptions = (vouchersAvailable: boolean) => [
  {
    value: TYPE.QUICK_UPDATE,
    title: __('Quick update'),
    description: __('Send updates to clients'),
    icon: MegaphoneIcon,
    variant: 'accent' as const,
  },
  {
    value: TYPE.SPECIAL_OFFER,
    title: __('Special offer'),
    description: __('Send clients a discount'),
    icon: PercentageIcon,
    variant: 'warning' as const,
  },
  ...(vouchersAvailable
    ? [
        {
          value: TYPE.VOUCHER,
          title: __('Voucher'),
          description: __('Promote available vouchers to clients'),
          icon: GiftIcon,
          variant: 'pink' as const,
        },
      ]
    : []),
];

/**
 * The element type is wider than the three values, so that `includes` accepts any `CampaignType`.
 */
const OFFERED: readonly (string | undefined)[] = [TYPE.QUICK_UPDATE, TYPE.SPECIAL_OFFER, TYPE.VOUCHER];
/**
 * A missing type, or one that isn't in the list, becomes a quick update.
 */
export const normaliseCampaignType = (type?: CampaignType) =>
  type && OFFERED.includes(type) ? type : TYPE.QUICK_UPDATE;

export const isVoucherTypeWithoutVouchers = (type: CampaignType, vouchersAvailable: boolean) =>
  type === TYPE.VOUCHER && !vouchersAvailable;

/** Offers and vouchers lead clients to online booking, which needs a published location. */
export const isOfferTypeBlocked = (type: CampaignType) =>
  (type === TYPE.SPECIAL_OFFER || type === TYPE.VOUCHER) &&
  !locationSelectors.getOnlineLocationList(store.getState()).length;

/**
 * The fields of all three types side by side; `campaignType` decides which of them are saved.
 */
export interface CampaignTypeValues {
  campaignType: CampaignType;
  discount: { type: string; number: string };
  /** Of the offer. */
  lastDay: string;
  services: ServiceSelection;
  voucherTemplateIds: readonly string[];
}

/**
 * A saved value wins over its default, and `??` keeps even a saved `false` or empty string.
 * Without a saved last day the offer ends `OFFER_DAYS` calendar days after `today`, which has to
 * be a date that `Temporal.PlainDate` can read, or this throws.
 */
export const toTypeValues = (
  type: CampaignType,
  today: string,
  offer?: OfferConfiguration,
  voucher?: VoucherConfiguration,
): CampaignTypeValues => ({
  campaignType: normaliseCampaignType(type),
  discount: { type: offer?.discountType ?? 'percentage', number: offer?.discountValue ?? '' },
  lastDay: offer?.lastDay ?? Temporal.PlainDate.from(today).add({ days: OFFER_DAYS }).toString(),
  services: {
    all: offer?.allServices ?? false,
    serviceIds: offer?.includedServicePricingLevelIds ?? [],
    packageIds: offer?.includedPackageIds ?? [],
  },
  voucherTemplateIds: voucher?.voucherTemplateIds ?? [],
});

export function saveCampaignType(campaignId: string, values: CampaignTypeValues): Promise<unknown> {
  const { campaignType, discount, lastDay, services, voucherTemplateIds } = values;
  // A discount type other than `fixed` is sent as a percentage.
  if (campaignType === TYPE.SPECIAL_OFFER)
    return saveOffer(campaignId, {
      discountType: discount.type === 'fixed' ? 'fixed' : 'percentage',
      discountValue: discount.number,
      allServices: services.all,
      includedServicePricingLevelIds: services.serviceIds,
      includedPackageIds: services.packageIds,
      lastDay,
    });
  if (campaignType === TYPE.VOUCHER) return saveVouchers(campaignId, { voucherTemplateIds });
  // Reached for each type that is neither an offer nor a voucher. Discount, services and vouchers
  // that are still in the values aren't sent.
  return saveAsQuickUpdate(campaignId);
}
