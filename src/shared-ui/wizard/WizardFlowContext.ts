import { createContext } from 'react';

interface WizardFlow {
  /** Shown in the header of every step. */
  name: string;
  onClose: () => unknown;
  /** The open step's number, counting only real steps. */
  stepNumber: number;
  stepCount: number;
  /** The progress, if the steps aren't equally long. */
  percentage?: number;
  /** This is the last step with questions. */
  isLast: boolean;
  /** The step shows the flow's result: there is no way back. */
  isResult: boolean;
  /** The part of the address that keeps the flow open. */
  basePath: string;
  /** Shows a step other than the one in the address. */
  showStep: (index: number) => void;
}

/** The flow's data for a step's frame. */
export const WizardFlowContext = createContext<WizardFlow | null>(null);
