import { createContext } from 'react';

export interface WizardFlow {
  /** Stands in the head of every step. */
  name: string;
  onClose: () => unknown;
  /** The open step's number among those that count. */
  stepNumber: number;
  stepCount: number;
  /** How much is done, where steps don't count alike. */
  percentage?: number;
  /** Continue has nothing left to ask. */
  isLast: boolean;
  /** Tells how the flow has ended: there is no way back. */
  isResult: boolean;
  /** The part of the address under which the flow stays open. */
  basePath: string;
  /** Puts a step in the place of the one that the address names. */
  showStep: (index: number) => void;
}

/** What a step's frame shows of the flow that it belongs to. */
export const WizardFlowContext = createContext<WizardFlow | null>(null);
