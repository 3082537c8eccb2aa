/*
 * Registers a step's address with the wizard while mounted, and renders its content only while the
 * step is current.
 */
import { type ReactNode, useEffect } from 'react';
import { useWizardContext, type WizardContextValue } from './WizardContext.ts';

type OpenWizard = Omit<WizardContextValue, 'registerStep' | 'unregisterStep'>;

interface WizardStepProps {
  id: string;
  url?: string;
  children: ReactNode | ((wizard: OpenWizard) => ReactNode);
}

/** Shows its content while it is the wizard's current step. */
export function WizardStep({ id, url, children }: WizardStepProps) {
  const { registerStep, unregisterStep, ...wizard } = useWizardContext();
  // Also runs for steps that aren't open, since the wizard needs all addresses to find the current
  // one.
  useEffect(() => {
    registerStep(id, url);
    return () => unregisterStep(id);
  }, [id, url, registerStep, unregisterStep]);

  if (wizard.currentStepId !== id) return null;
  return typeof children === 'function' ? children(wizard) : children;
}
