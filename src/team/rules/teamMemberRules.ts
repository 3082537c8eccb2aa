/*
 * Defines the conditions on a team member's data and combines them into one rule set per area.
 * `evaluateRules` requires every rule in a set to pass.
 */
import { PIN_SWITCHING_FLAGS } from '#src/accounts/pin-switching/pinSwitchingFlags.ts';
import type { Rule, RuleContext, RuleSet } from './evaluateRules.ts';

const condition = (check: (context: RuleContext) => unknown): Rule => ({
  type: 'condition',
  // A permission missing from the record yields undefined, which `evaluateRules` treats as an
  // unknown type that fails even when negated. Converting to a boolean keeps `negate` and `else`
  // working.
  check: (context) => Boolean(check(context)),
});

/**
 * `isOneself` and `hasMerchantsEnabled` aren't declared fields of the context. Whoever builds it
 * has to add them, otherwise they count as false.
 */
export const TEAM_MEMBER_CONDITIONS = {
  notOwner: condition(({ isEmployeeAnOwner }) => !isEmployeeAnOwner),
  canEditBillingInfo: condition(({ permissions }) => permissions.editBillingInfo),
  canManageMerchantAgreements: condition(({ permissions }) => permissions.manageMerchantAgreements),
  canViewCompensationSettings: condition(({ permissions }) => permissions.viewCompensationSettings),
  canAdministratePinSwitching: condition(({ permissions }) => permissions.administratePinSwitching),
  canManagePayRuns: condition(({ permissions }) => permissions.managePayRuns),
  /** People with access to reports see their own performance; seeing everybody's takes another right. */
  canSeePerformance: condition(
    ({ permissions, isOneself }) =>
      permissions.accessReports && (isOneself || permissions.canSeeAllEmployeesData),
  ),
  merchantsEnabled: condition(({ hasMerchantsEnabled }) => hasMerchantsEnabled),
};

const is = TEAM_MEMBER_CONDITIONS;

export const COMPENSATION_SETTINGS_RULES: RuleSet = [is.canViewCompensationSettings];
export const PAY_RUN_RULES: RuleSet = [is.canManagePayRuns];
export const PERFORMANCE_RULES: RuleSet = [is.canSeePerformance];
/**
 * The permission alone isn't enough: both flags must be enabled, and a flag missing from the list
 * counts as off.
 */
export const PIN_SWITCHING_RULES: RuleSet = [
  is.canAdministratePinSwitching,
  { type: 'unleash', name: PIN_SWITCHING_FLAGS.FANTROS_PIN_SWITCHING_ENABLED },
  { type: 'unleash', name: PIN_SWITCHING_FLAGS.FANTROS_PIN_SWITCHING_EMPLOYEE_FORM_ENABLED },
];
export const MERCHANT_AGREEMENT_RULES: RuleSet = [
  is.merchantsEnabled,
  is.notOwner,
  is.canEditBillingInfo,
  is.canManageMerchantAgreements,
];
