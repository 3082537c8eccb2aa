import type { ComponentType } from 'react';
import type { Employee } from '#src/core/entities/Employee.ts';
import type { RuleSet } from '#src/team/rules/evaluateRules.ts';

export interface TeamDrawerSection {
  /** Its word in the address. */
  key: string;
  menuText: () => string;
  /** Lower ones stand first. */
  order: number;
  /** Opens when the address names none. */
  isDefault?: boolean;
  view: ComponentType<{ employee: Employee }>;
  /** Who is offered it; without rules, whoever may open the drawer. */
  rules?: RuleSet;
}

const sections: TeamDrawerSection[] = [];

/** Puts a part into a team member's drawer. An area signs it in by its module.ts, with a view behind an `import()`. */
export function registerTeamDrawerSection(section: TeamDrawerSection) {
  sections.push(section);
}

export const getTeamDrawerSections = (): readonly TeamDrawerSection[] => sections;
