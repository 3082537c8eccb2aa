/*
 * Translates a membership between the stored plan and the values a form can edit, and checks those
 * values. A form starts from `BLANK_MEMBERSHIP` or from `toMembershipValues`, and
 * `toMembershipAttributes` leads back to what is sent. The two directions mirror each other and
 * have to change together: null sessions match ‘unlimited’, and null `pricingLevelIds` match
 * `services.all`.
 */
import { PAID_PLAN_CONSTANTS } from '#src/catalog/shared/paidPlanConstants.ts';
import type { PaidPlan } from '#src/catalog/shared/prepaidModels.ts';
import type { ServiceSelection } from '#src/catalog/shared/ServicePickerField.tsx';
import { __ } from '#src/catalog/texts.ts';
import { PAID_PLAN_TYPE, PAID_PLAN_VALIDITY_PERIOD, type PaidPlanType } from '#src/catalog/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { NO_TAX, toTaxRateId } from '#src/settings/shared/TaxRate.ts';

export interface MembershipValues extends Pick<
  PaidPlan,
  | 'name'
  | 'description'
  | 'color'
  | 'type'
  | 'price'
  | 'expirationPeriod'
  | 'availableOnline'
  | 'termsAndConditions'
> {
  services: ServiceSelection;
  sessionsLimit: 'limited' | 'unlimited';
  /**
   * Text, because the input may be empty while someone types; it becomes a number only when sent.
   */
  sessions: string;
  /** The id of a tax rate, or `NO_TAX`. */
  taxRate: string;
}

/**
 * Also a source of fallbacks: its sessions fill in for an unlimited plan, and its period replaces
 * one that the payment type doesn't offer.
 */
export const BLANK_MEMBERSHIP: MembershipValues = {
  name: '',
  description: '',
  services: { all: false, serviceIds: [], packageIds: [] },
  sessionsLimit: 'limited',
  sessions: '5',
  type: PAID_PLAN_TYPE.ONE_TIME,
  expirationPeriod: 'months_1',
  price: '',
  taxRate: NO_TAX,
  color: 'purple',
  availableOnline: false,
  termsAndConditions: '',
};

/**
 * An unlimited plan still gets '5' as its hidden number, so switching it to limited starts from a
 * usable value.
 */
export const toMembershipValues = (plan: PaidPlan): MembershipValues => ({
  name: plan.name,
  description: plan.description,
  services: { all: !plan.pricingLevelIds, serviceIds: plan.pricingLevelIds ?? [], packageIds: [] },
  sessionsLimit: plan.sessions === null ? 'unlimited' : 'limited',
  sessions: String(plan.sessions ?? BLANK_MEMBERSHIP.sessions),
  type: plan.type,
  expirationPeriod: plan.expirationPeriod,
  price: plan.price,
  taxRate: plan.taxRateId ?? NO_TAX,
  color: plan.color,
  availableOnline: plan.availableOnline,
  termsAndConditions: plan.termsAndConditions,
});

/**
 * The fields that exist only in the form are taken out before the rest is spread, so they aren't
 * sent. A limited membership with '10' sends 10; an unlimited one sends null even if '10' is still
 * in the field.
 */
export const toMembershipAttributes = ({
  services,
  sessionsLimit,
  taxRate,
  ...values
}: MembershipValues) => ({
  ...values,
  name: values.name.trim(),
  sessions: sessionsLimit === 'limited' ? Number(values.sessions) : null,
  pricingLevelIds: services.all ? null : services.serviceIds,
  taxRateId: toTaxRateId(taxRate),
});
export type MembershipAttributes = ReturnType<typeof toMembershipAttributes>;

/** Memberships that renew have fewer periods to choose from. */
export const periodsOf = (type: PaidPlanType) =>
  Object.keys(
    type === PAID_PLAN_TYPE.RECURRING
      ? PAID_PLAN_CONSTANTS.PAID_PLAN_RECURRING_PERIOD_UNITS
      : PAID_PLAN_VALIDITY_PERIOD,
  );

const required = formValidators.required();
const isSessionCount = formValidators.range(1, 999);

/**
 * Undefined means that a value is fine. The name is trimmed first, so spaces alone don't pass. The
 * number of sessions is checked only while its field is visible, or a hidden error could block
 * saving; an empty one is reported as missing before the range of 1 to 999 is looked at.
 */
export const validateMembership = ({ name, services, sessionsLimit, sessions, price }: MembershipValues) => ({
  name: required(name.trim()),
  services: services.all || services.serviceIds.length ? undefined : __('Select at least one service'),
  sessions: sessionsLimit === 'limited' ? (required(sessions) ?? isSessionCount(sessions)) : undefined,
  price: required(price),
});
