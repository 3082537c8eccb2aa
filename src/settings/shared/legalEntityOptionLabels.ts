/*
 * Turns the server's codes for roles and identity documents into translated labels, and holds the
 * labels of the business types. Each label is a function, so its text is looked up when it is
 * asked for and not when the module loads. The role labels are also spread into the option labels,
 * so a role reads the same in a list of options as it does beside a person's name.
 */
import { __ } from '#src/settings/texts.ts';
import { REPRESENTATIVE_ROLE, type LegalEntityType } from '#src/settings/wire.ts';

const ROLE_LABELS: Record<string, () => string> = {
  UBO_THROUGH_OWNERSHIP: () => __('Owner'),
  UBO_THROUGH_CONTROL: () => __('Controller'),
  DIRECTOR: () => __('Director'),
  DEFINED_BENEFICIARY: () => __('Named beneficiary'),
  PROTECTOR: () => __('Protector'),
  SECONDARY_TRUSTEE: () => __('Secondary trustee'),
  SETTLOR: () => __('Settlor'),
};

const OPTION_LABELS: Record<string, () => string> = {
  ...ROLE_LABELS,
  PASSPORT: () => __('Passport'),
  DRIVERS_LICENSE: () => __('Driver’s license'),
  IDENTITY_CARD: () => __('ID card'),
};

/** Codes that everybody knows, such as those of states, stay as they are. */
export const getFieldOptionLabel = (value: string) => OPTION_LABELS[value]?.() ?? value;

/** Who somebody is in the business, in a word or three. */
export function getRepresentativeRoleLabel(roles: readonly string[] = []): string {
  const { UBO_THROUGH_OWNERSHIP, UBO_THROUGH_CONTROL, DIRECTOR } = REPRESENTATIVE_ROLE;
  const [owns, controls, directs] = [UBO_THROUGH_OWNERSHIP, UBO_THROUGH_CONTROL, DIRECTOR].map((role) =>
    roles.includes(role),
  );
  if (owns && controls) return directs ? __('Owner and director') : __('Owner and controller');
  if (owns) return __('Owner');
  // Directing wins over controlling: a director who is also a controller reads "Director".
  if (controls || directs) return directs ? __('Director') : __('Controller');
  // Only for roles other than the three above. An unknown code yields an empty array, which
  // `flatMap` drops, so a settlor with one unknown code reads "Settlor", and no roles at all give
  // ''.
  return roles.flatMap((role) => ROLE_LABELS[role]?.() ?? []).join(', ');
}

/**
 * The record below has to name every type that is left, so a type added to `LegalEntityType`
 * doesn't compile until it has a label here.
 */
type ChosenType = Exclude<LegalEntityType, 'INDIVIDUAL'>;

/** What an owner can choose from, in this order. */
export const BUSINESS_TYPE_LABELS: Record<ChosenType, () => string> = {
  SOLE_PROPRIETORSHIP: () => __('Sole trader / Freelancer'),
  ORGANIZATION: () => __('Company'),
  INDIVIDUAL_TRUST: () => __('Trust (individual trustee)'),
  ORGANIZATION_TRUST: () => __('Trust (corporate trustee)'),
  PARTNERSHIP_INCORPORATED: () => __('Incorporated partnership'),
  UNINCORPORATED_PARTNERSHIP: () => __('Unincorporated partnership'),
  ASSOCIATION_INCORPORATED: () => __('Incorporated association'),
  NON_PROFIT: () => __('Non-profit organization'),
};
