import { createContext, use } from 'react';
import type { Location } from '#src/core/entities/Location.ts';
import type { RetentionOutcome, RetentionReason } from '#src/marketing/wire.ts';
import { replaceFuture, type RetentionStep, segmentsCompletedFor } from './retentionPlan.ts';

/** What the steps share: the remaining steps, and the answers so far. */
export interface RetentionWizardStore {
  flowPlan: readonly RetentionStep[];
  reason?: RetentionReason;
  note: string;
  /** How it has ended. */
  outcome?: RetentionOutcome;
}

interface Retention {
  wizardStore: RetentionWizardStore;
  /** Takes effect before the next step is opened. */
  setWizardStore: (changes: Partial<RetentionWizardStore>) => void;
  goTo: (step: RetentionStep) => void;
  /** For a step to which nobody should go back. */
  replaceBy: (step: RetentionStep) => void;
  /** Those that may go offline. */
  locations: readonly Location[];
  /** A lower fee for a business that stays; nobody gets it twice. */
  offer: { durationInMonths: number; newClientFeePercentage: number } | null;
  /** Sends the answers, then tells how it has ended. */
  finish: (outcome: RetentionOutcome, more?: { note?: string; phoneNumber?: string }) => Promise<void>;
}

export const RetentionContext = createContext<Retention | undefined>(undefined);

export function useRetention() {
  const retention = use(RetentionContext);
  if (!retention) throw new Error('useRetention must be used within RetentionContext');
  return retention;
}

export function useRetentionFlowPlan() {
  const { wizardStore, setWizardStore } = useRetention();
  const { flowPlan } = wizardStore;
  return {
    flowPlan,
    totalSegments: flowPlan.length,
    segmentsCompletedFor: (step: RetentionStep) => segmentsCompletedFor(flowPlan, step),
    replaceFuture: (step: RetentionStep, future: readonly RetentionStep[]) =>
      setWizardStore({ flowPlan: replaceFuture(flowPlan, step, future) }),
  };
}
