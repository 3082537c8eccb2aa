/*
 * Builds the rule context from permissions, flags and the store, and returns a function that
 * evaluates rule sets against it. That function stays the same until the context changes, so it
 * can be used as a hook dependency.
 */
import { useCallback, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useAllFlags } from '#src/core/flags/useFlag.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { evaluateRules, type RuleContext, type RuleSet } from './evaluateRules.ts';

interface RuleSubject {
  employeeId?: string;
  /** These values take priority over those calculated here. */
  additionalParams?: Readonly<Record<string, unknown>>;
}

function useRuleContext({ employeeId, additionalParams }: RuleSubject): RuleContext {
  const permissions = usePermissions();
  const featureFlagsUnleash = useAllFlags();
  const providerCountryCode = useSelector(providerSelectors.getProviderCountryCode);
  // Without a matching employee this is false, so a person not in the store counts as no owner.
  const isEmployeeAnOwner = useSelector(
    (state: StoreState) => employeeSelectors.getEmployee(state, employeeId)?.role === 'owner',
  );
  // Callers may pass a new object on each render, which would otherwise renew the context and the
  // returned function every time.
  const more = useDeepMemo(additionalParams);
  // `more` is spread last so that its values win over those with the same name.
  return useMemo(
    () => ({ permissions, featureFlagsUnleash, providerCountryCode, isEmployeeAnOwner, ...more }),
    [permissions, featureFlagsUnleash, providerCountryCode, isEmployeeAnOwner, more],
  );
}

/** Returns a function that checks whether the signed-in person passes a set of rules for one team member. */
export function useRuleEvaluator(subject: RuleSubject = {}) {
  const context = useRuleContext(subject);
  return useCallback((rules: RuleSet) => evaluateRules(rules, context), [context]);
}
