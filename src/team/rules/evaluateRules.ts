// Rules that decide who can see which part of a person's data.

export interface RuleContext {
  /** The signed-in person's permissions, with names in camel case. */
  permissions: Readonly<Record<string, boolean>>;
  featureFlagsUnleash: readonly { name: string; enabled: boolean }[];
  providerCountryCode: string | undefined;
  isEmployeeAnOwner: boolean;
  [more: string]: unknown;
}

interface RuleOptions {
  /** If these rules don't pass, this one is skipped. */
  onlyWhen?: RuleSet;
  /** If this rule fails, these decide instead. */
  else?: RuleSet;
  /** Inverts the result, including that of `else`. */
  negate?: boolean;
}

export type Rule = RuleOptions &
  (
    | { type: 'condition'; check: (context: RuleContext) => boolean }
    | { type: 'unleash'; name: string }
    | { type: 'List'; list: RuleSet }
  );

export type RuleSet = readonly Rule[];

/** Nothing for a type that this page doesn't know yet. */
function valueOf(rule: Rule, context: RuleContext): boolean | undefined {
  switch (rule.type) {
    case 'condition':
      return rule.check(context);
    case 'unleash':
      return context.featureFlagsUnleash.some(({ name, enabled }) => name === rule.name && enabled);
    case 'List':
      return evaluateRules(rule.list, context);
    default:
      return undefined;
  }
}

function passes(rule: Rule, context: RuleContext): boolean {
  const own = valueOf(rule, context);
  if (own === undefined) return false;
  const value = own || (rule.else ? evaluateRules(rule.else, context) : false);
  return rule.negate ? !value : value;
}

/** Whether all the rules pass. */
export const evaluateRules = (rules: RuleSet, context: RuleContext): boolean =>
  rules
    .filter(({ onlyWhen }) => !onlyWhen || evaluateRules(onlyWhen, context))
    .every((rule) => passes(rule, context));
