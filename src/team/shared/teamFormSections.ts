import type { ComponentType } from 'react';
import type { RuleSet } from '#src/team/rules/evaluateRules.ts';

export interface TeamFormSection {
  /** Its word in the address. */
  key: string;
  title: () => string;
  /** Lower ones stand first. */
  order: number;
  /** The form's fields in it: their errors mark it and lead to it. */
  fields: readonly string[];
  view: ComponentType;
  /** Who is offered it; without rules, whoever may open the form. */
  rules?: RuleSet;
  /** Stands beside its title. */
  count?: (values: Readonly<Record<string, unknown>>) => number;
}

const sections: TeamFormSection[] = [];

/** Puts a part into the form of a team member. An area signs it in by its module.ts, with a view behind an `import()`. */
export function registerTeamFormSection(section: TeamFormSection) {
  sections.push(section);
}

export const getTeamFormSections = (): readonly TeamFormSection[] =>
  sections.toSorted((a, b) => a.order - b.order);
