import type { ComponentType } from 'react';
import type { RuleSet } from '#src/team/rules/evaluateRules.ts';

export interface TeamFormSection {
  /** Its word in the address. */
  key: string;
  title: () => string;
  /** The form's fields in it: their errors mark it and lead to it. */
  fields: readonly string[];
  view: ComponentType;
  /** Who is offered it; without rules, whoever may open the form. */
  rules?: RuleSet;
  /** Stands beside its title. */
  count?: (values: Readonly<Record<string, unknown>>) => number;
}
