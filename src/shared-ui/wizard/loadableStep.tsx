import type { ComponentType } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { noop } from '#src/core/values/checks.ts';
import { drawMissingPart } from '#src/shared-ui/loading/MissingPart.tsx';
import { WizardStepFrame } from './WizardStepFrame.tsx';

/** A wizard's step behind an `import()`. Header, back button and × are there even while it loads or after a failure. */
export const loadableStep = <Props extends object = object>(
  importStep: () => Promise<{ default: ComponentType<Props> }>,
) =>
  loadableWithRetry(importStep, {
    fallback: <WizardStepFrame waiting={{ retry: noop }} />,
    drawMissing: (error, onRetry) => (
      <WizardStepFrame nextButton={null}>{drawMissingPart(error, onRetry)}</WizardStepFrame>
    ),
  });
