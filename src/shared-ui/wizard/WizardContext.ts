import { createContext, use } from 'react';

type WizardStore = Readonly<Record<string, unknown>>;

export interface WizardContextValue {
  previouslyVisitedStepIndex: number | null;
  previouslyVisitedStepId: string | null;
  currentStepIndex: number | null;
  currentStepId: string | null;
  totalStepCount: number;
  hasNext: boolean;
  hasPrevious: boolean;
  goTo: (stepId: string) => void;
  goToIndex: (index: number) => void;
  goToFirst: () => void;
  goToNext: () => void;
  goToPrevious: () => void;
  registerStep: (stepId: string, url?: string) => void;
  unregisterStep: (stepId: string) => void;
  /** Sets the function that the wizard's "Continue" runs while this step is open. */
  registerSubmit: (submit: (() => unknown) | null) => void;
  /** Runs that function; without one, it goes to the next step. */
  submitStep: () => unknown;
  /** Data that the steps share. */
  wizardStore: WizardStore;
  setWizardStore: (next: WizardStore | ((store: WizardStore) => WizardStore)) => void;
  /** Keeps the person on this step; returns the function that releases them. */
  blockNavigation: () => () => void;
}

const doNothing = () => {};

/** A step's parts also work outside a wizard: their navigation does nothing there. */
export const WizardContext = createContext<WizardContextValue | null>({
  previouslyVisitedStepIndex: null,
  previouslyVisitedStepId: null,
  currentStepIndex: null,
  currentStepId: null,
  totalStepCount: 0,
  hasNext: false,
  hasPrevious: false,
  goTo: doNothing,
  goToIndex: doNothing,
  goToFirst: doNothing,
  goToNext: doNothing,
  goToPrevious: doNothing,
  registerStep: doNothing,
  unregisterStep: doNothing,
  registerSubmit: doNothing,
  submitStep: doNothing,
  wizardStore: {},
  setWizardStore: doNothing,
  blockNavigation: () => doNothing,
});

export function useWizardContext(): WizardContextValue {
  const wizard = use(WizardContext);
  if (!wizard) throw new Error('useWizardContext must be used under Wizard');
  return wizard;
}
