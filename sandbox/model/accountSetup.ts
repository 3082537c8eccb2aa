import type { OnboardingAnswers, OnboardingStepType } from '#src/engagement/wire.ts';
import { Table } from '#sandbox/world/Table.ts';

/** How far the owner is with opening the business. Its id is the business's. */
export interface OnboardingFlow {
  id: string;
  done: OnboardingStepType[];
  answers: OnboardingAnswers;
  /** The location that the address step has created. */
  locationId?: string;
}

export const createTables = () => ({ onboardingFlows: new Table<OnboardingFlow>('onboardingFlows') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
