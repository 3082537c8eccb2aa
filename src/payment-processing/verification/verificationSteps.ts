import type { ComponentType } from 'react';
import type { LegalEntityFieldConfiguration } from '#src/settings/shared/legalEntityFieldConfigurations.ts';
import type { LegalEntity } from '#src/settings/shared/legalEntities.ts';
import type { LegalEntitySection, LegalEntityType } from '#src/settings/wire.ts';

export interface VerificationStep {
  id: string;
  /** Its name in the address. */
  url: string;
  component: ComponentType;
  /** What the step asks, and all that its Continue sends. */
  sections?: readonly LegalEntitySection[];
  /** A step about one person: it opens only with `?person=ID`, and has that person's form. */
  isAboutPerson?: boolean;
  /** This step only decides what the next one asks. */
  leadsOn?: boolean;
}

/** What the lists of steps depend on. */
export interface StepsInput {
  businessType: LegalEntityType;
  fieldConfigurations: readonly LegalEntityFieldConfiguration[];
  legalEntity: LegalEntity;
}

export const SUMMARY = 'SUMMARY';
/** Begins the word of every step about a person, and of no other. */
export const PERSON_URLS = 'representative_';

interface StepGroup {
  name: string;
  steps: readonly VerificationStep[];
}

/** One list. A step whose name an earlier group has taken gets its group's name in front. */
export function joinSteps(groups: readonly StepGroup[]): VerificationStep[] {
  const joined: VerificationStep[] = [];
  for (const { name, steps } of groups)
    for (const step of steps) {
      const isTaken = joined.some(({ id }) => id === step.id);
      joined.push(
        isTaken ? { ...step, id: `${name.toUpperCase()}_${step.id}`, url: `${name}_${step.url}` } : step,
      );
    }
  return joined;
}

type Steps = readonly VerificationStep[];

const isSameKind =
  ({ isAboutPerson = false }: VerificationStep) =>
  (step: VerificationStep) =>
    (step.isAboutPerson ?? false) === isAboutPerson;

/** A person's steps follow the list of people, and lead back to it. */
export function stepAfter(steps: Steps, open: VerificationStep): VerificationStep {
  const index = steps.indexOf(open);
  const next = steps[index + 1];
  if (!open.isAboutPerson) return steps.slice(index + 1).find(isSameKind(open)) ?? open;
  return next?.isAboutPerson ? next : listOf(steps, index);
}

export function stepBefore(steps: Steps, open: VerificationStep): VerificationStep | undefined {
  const index = steps.indexOf(open);
  return open.isAboutPerson ? steps[index - 1] : steps.slice(0, index).findLast(isSameKind(open));
}

const listOf = (steps: Steps, index: number) =>
  steps.slice(0, index).findLast(({ isAboutPerson }) => !isAboutPerson)!;
