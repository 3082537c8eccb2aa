/*
 * Checks how rules combine: all must pass, skipped ones don't count, and `else` is applied before
 * `negate`.
 */
import { expect, test } from 'vitest';
import { evaluateRules, type Rule, type RuleContext, type RuleSet } from './evaluateRules.ts';

/**
 * Holds one enabled and one disabled flag. "GONE" is deliberately absent, so it evaluates to false
 * and passes when negated.
 */
const CONTEXT: RuleContext = {
  permissions: {},
  featureFlagsUnleash: [
    { name: 'ON', enabled: true },
    { name: 'OFF', enabled: false },
  ],
  providerCountryCode: 'GB',
  isEmployeeAnOwner: false,
};
const yes: Rule = { type: 'condition', check: () => true };
const no: Rule = { type: 'condition', check: () => false };
/**
 * The cast gets a type outside the union past the compiler. Negation must not turn such a rule
 * into a pass.
 */
const unknown = { type: 'weather', negate: true } as unknown as Rule;

// In the case with both options, `no` gives false, `else` makes it true and `negate` makes it
// false. Negating first would have let it pass.
test.each<[string, RuleSet, boolean]>([
  ['an empty set', [], true],
  ['all of them', [yes, no], false],
  ['a failing rule that is left out', [{ ...no, onlyWhen: [no] }], true],
  ['a failing rule that is not', [{ ...no, onlyWhen: [yes] }], false],
  ['a type of later days, though it is negated', [unknown], false],
  ['else decides before the result is turned round', [{ ...no, else: [yes], negate: true }], false],
  ['else in place of a failure', [{ ...no, else: [yes] }], true],
  ['a flag that is on', [{ type: 'unleash', name: 'ON' }], true],
  ['a flag that is off', [{ type: 'unleash', name: 'OFF' }], false],
  ['a flag that nobody knows, negated', [{ type: 'unleash', name: 'GONE', negate: true }], true],
  ['an empty list', [{ type: 'List', list: [] }], true],
  ['a list', [{ type: 'List', list: [yes, no] }], false],
])('%s', (_, rules, outcome) => expect(evaluateRules(rules, CONTEXT)).toBe(outcome));
