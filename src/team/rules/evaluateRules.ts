// Who sees which part of a person, as data.

export interface RuleContext {
  /** Of the signed-in person, by their camel-case names. */
  permissions: Readonly<Record<string, boolean>>;
  featureFlagsUnleash: readonly { name: string; enabled: boolean }[];
  providerCountryCode: string | undefined;
  isEmployeeAnOwner: boolean;
  [more: string]: unknown;
}

interface RuleOptions {
  /** When these don't pass, the rule is left out. */
  onlyWhen?: RuleSet;
  /** Decide in its place when it fails. */
  else?: RuleSet;
  /** Turns round what has come out, also of `else`. */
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

/** Whether all of them pass. */
export const evaluateRules = (rules: RuleSet, context: RuleContext): boolean =>
  rules
    .filter(({ onlyWhen }) => !onlyWhen || evaluateRules(onlyWhen, context))
    .every((rule) => passes(rule, context));
