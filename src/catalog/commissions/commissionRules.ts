/*
 * Holds the rules for commissions on a service: turning a stored campaign into an editable choice,
 * reducing choices so they can be compared, checking them, and wording them for display. A
 * campaign pays its usual rate, a custom rate with optional rates for variants, or nothing.
 * `toCommissionChoice` reads stored overrides into a choice, and `toCommissionOverrides` turns a
 * choice back into overrides.
 */
import { __ } from '#src/catalog/texts.ts';
import type { getServiceCommissionSettingsV2Query } from '#src/core/graphql/types.ts';
import type { ValueOf } from '#src/core/wire.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';

export type CommissionCampaign =
  getServiceCommissionSettingsV2Query['getServiceCommissionSettingsV2']['employeeCommissionSettings'][number]['campaigns'][number];

export const COMMISSION_KINDS = {
  Default: 'DEFAULT',
  Custom: 'CUSTOM',
  NoCommission: 'NO_COMMISSION',
  Tiered: 'TIERED',
} as const;
type CommissionKind = ValueOf<typeof COMMISSION_KINDS>;

interface Rate {
  type: string;
  value: string;
}

/** What one campaign pays for the service. */
export interface CommissionChoice {
  currentOption: CommissionKind;
  customRate: Rate;
  /** Rates of variants that differ from the custom rate, by `variantKey`. */
  variantRates: Readonly<Record<string, string | undefined>>;
}

/** A choice made here, with the one that applied before. */
export interface CommissionChange {
  before: CommissionChoice;
  now: CommissionChoice;
}

/**
 * The prefix keeps the key from being a bare number: level 12 becomes `of12`, also as part of a
 * form field's name. Read and write `variantRates` through this function, or the keys won't match.
 */
export const variantKey = (levelId: string) => `of${levelId}`;

export function getCampaignCommissionKind({
  commissionType,
  overrides,
}: Pick<CommissionCampaign, 'commissionType' | 'overrides'>): CommissionKind {
  // TIERED and NONE decide the kind whatever overrides there are. FIXED means custom only along
  // with overrides; without them the campaign counts as being on its default rate.
  if (commissionType === 'TIERED') return COMMISSION_KINDS.Tiered;
  if (commissionType === 'NONE') return COMMISSION_KINDS.NoCommission;
  return commissionType === 'FIXED' && overrides.length ? COMMISSION_KINDS.Custom : COMMISSION_KINDS.Default;
}

export function toCommissionChoice(campaign: CommissionCampaign): CommissionChoice {
  // The first override that has a rate supplies the custom rate, or else the campaign's own rate
  // does. Overrides of 10, 10 and 15 give a custom rate of 10 and one differing variant at 15.
  const { type = 'PERCENTAGE', value = '' } =
    campaign.overrides.find(({ rate }) => rate)?.rate ?? campaign.rate ?? {};
  const differing = campaign.overrides.flatMap(({ servicePricingLevelId, rate }) =>
    rate && rate.value !== value ? [[variantKey(servicePricingLevelId), rate.value] as const] : [],
  );
  return {
    currentOption: getCampaignCommissionKind(campaign),
    customRate: { type, value },
    variantRates: Object.fromEntries(differing),
  };
}

/**
 * Makes amounts comparable as text: '10.00' and '10' both become '10'. An empty or missing amount
 * stays empty rather than turning into 0.
 */
const plain = (amount: string | undefined) => (amount ? String(Number(amount)) : '');

/** Keeps only the values that matter for the chosen option, so that two choices can be compared. */
export function ownCommission({
  currentOption,
  customRate,
  variantRates,
}: CommissionChoice): CommissionChoice {
  const { Custom, Default, NoCommission } = COMMISSION_KINDS;
  // Without a custom rate the amounts don't matter, so they are blanked. TIERED turns into
  // DEFAULT, since both stand for the campaign's usual rate.
  if (currentOption !== Custom)
    return {
      currentOption: currentOption === NoCommission ? NoCommission : Default,
      customRate: { type: '', value: '' },
      variantRates: {},
    };
  const value = plain(customRate.value);
  // With a custom rate of '10.00', variants at '10' and '' are dropped and one at '12.50' stays as
  // '12.5'. A variant at '0' stays too, since the filter tests text and not a number.
  const differing = Object.entries(variantRates)
    .map(([key, rate]) => [key, plain(rate)] as const)
    .filter(([, rate]) => rate && rate !== value);
  return {
    currentOption,
    customRate: { ...customRate, value },
    variantRates: Object.fromEntries(differing),
  };
}

/** A commission that has already earned something isn't changed but replaced by a successor, which then applies. */
export function holdingCampaign(campaigns: readonly CommissionCampaign[], id: string) {
  const named = campaigns.find(({ campaignId }) => campaignId === id);
  // An unknown id also ends here and gives undefined.
  if (named?.scheduledStatus !== 'DEACTIVATED') return named;
  // Joins both lists into one text, so filters match with the same entries in the same order.
  const filtersOf = ({ locationFilter, weekdayFilter }: CommissionCampaign) =>
    String([locationFilter, weekdayFilter]);
  return campaigns.find(
    (other) => other.scheduledStatus === 'ACTIVE' && filtersOf(other) === filtersOf(named),
  );
}

/**
 * A custom choice gives an override for each level, also for those without a rate of their own.
 * With a custom rate of 10 and 12 for the second of two levels, the rates are 10 and 12; an empty
 * variant rate falls back to 10.
 */
export const toCommissionOverrides = (
  { currentOption, customRate, variantRates }: CommissionChoice,
  levelIds: readonly string[],
) =>
  levelIds.flatMap(
    (servicePricingLevelId): { servicePricingLevelId: string; commissionType: string; rate?: Rate }[] => {
      if (currentOption === COMMISSION_KINDS.NoCommission)
        return [{ servicePricingLevelId, commissionType: 'NONE' }];
      // DEFAULT and TIERED give an empty list, as the usual rate needs no override.
      if (currentOption !== COMMISSION_KINDS.Custom) return [];
      return [
        {
          servicePricingLevelId,
          commissionType: 'FIXED',
          rate: {
            type: customRate.type,
            value: variantRates[variantKey(servicePricingLevelId)] || customRate.value,
          },
        },
      ];
    },
  );

export function validateCommissionChoice({
  currentOption,
  customRate: { type, value },
  variantRates,
}: CommissionChoice) {
  if (currentOption !== COMMISSION_KINDS.Custom) return undefined;
  // 100 passes and 100.5 doesn't. An empty or missing variant rate passes, as it becomes 0 or NaN,
  // and a fixed amount has no upper limit.
  const tooHigh = (typed?: string) =>
    type === 'PERCENTAGE' && Number(typed) > 100 ? __('A percentage can’t be more than 100') : undefined;
  return {
    customRate: { value: value ? tooHigh(value) : __('Enter a rate') },
    variantRates: Object.fromEntries(
      Object.entries(variantRates).map(([key, typed]) => [key, tooHigh(typed)]),
    ),
  };
}

export function formatWeekdays(weekdays: readonly string[]) {
  const labels: Record<string, string> = {
    MONDAY: __('Mon'),
    TUESDAY: __('Tue'),
    WEDNESDAY: __('Wed'),
    THURSDAY: __('Thu'),
    FRIDAY: __('Fri'),
    SATURDAY: __('Sat'),
    SUNDAY: __('Sun'),
  };
  // Needs the same number of days and each of them present, in whatever order. The slices below
  // rely on the order of `labels`: five weekdays, then the weekend.
  const are = (days: readonly string[]) =>
    weekdays.length === days.length && days.every((day) => weekdays.includes(day));
  if (!weekdays.length) return __('Every day');
  if (are(Object.keys(labels).slice(5))) return __('Weekends');
  if (are(Object.keys(labels).slice(0, 5))) return __('Weekdays');
  return weekdays.map((day) => labels[day] ?? day).join(comma());
}

export function formatWeekdaysApplies(weekdays: readonly string[]) {
  if (!weekdays.length) return __('Applies every day');
  // The lower-case wording is found by the translated text, so 'Weekends' becomes 'weekends'
  // within the sentence; a list of single days is used as it is.
  const days = formatWeekdays(weekdays);
  return __('Applies on %{days}', {
    days: { [__('Weekends')]: __('weekends'), [__('Weekdays')]: __('weekdays') }[days] ?? days,
  });
}

export function getCommissionLabel(
  rate: Rate | null | undefined,
  formatPrice: (price: { price: number }) => string,
  kind: CommissionKind,
) {
  if (kind === COMMISSION_KINDS.Tiered) return __('Tiered rate');
  if (kind === COMMISSION_KINDS.NoCommission) return __('No commission');
  // A missing, empty or zero rate has no figure to show and gets the plain label. A percentage is
  // rounded to two decimals, so 33.333 becomes 33.33.
  const amount = Number(rate?.value);
  if (!amount) return __('Commission');
  return rate?.type === 'PERCENTAGE'
    ? __('%{rate} commission rate', { rate: formatPercentage({ percentage: Number(amount.toFixed(2)) }) })
    : __('%{rate} fixed rate', { rate: formatPrice({ price: amount }) });
}

export function summarizeCampaigns(
  campaigns: readonly CommissionCampaign[],
  locations: readonly { id: string; name: string }[],
) {
  const [only] = campaigns;
  if (!only) return __('No commissions');
  if (campaigns.length > 1) return __('%{count} commissions', { count: campaigns.length });
  const places = locations
    .filter(({ id }) => only.locationFilter.includes(id))
    .map(({ name }) => name)
    .join(comma());
  // Empty parts are dropped, such as the places of a campaign whose filter names none of the given
  // locations.
  return [only.name || __('No commissions'), formatWeekdays(only.weekdayFilter), places]
    .filter(Boolean)
    .join(DotCharacter);
}
