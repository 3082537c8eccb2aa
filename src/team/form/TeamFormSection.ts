import type { ComponentType } from 'react';
import type { RuleSet } from '#src/team/rules/evaluateRules.ts';

export interface TeamFormSection {
  /** The section's name in the address. */
  key: string;
  title: () => string;
  /** The fields in this section. If one has an error, the section is marked and the error leads here. */
  fields: readonly string[];
  view: ComponentType;
  /** Who can see the section; without rules, everybody who may open the form. */
  rules?: RuleSet;
  /** Shown beside the section's title. */
  count?: (values: Readonly<Record<string, unknown>>) => number;
}
