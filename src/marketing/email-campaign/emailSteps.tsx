import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

const WAITING = { fallback: <WizardStepFrame waiting={{ retry: () => {} }} /> };

// A text message's wizard does without the builder.
export const TemplateStep = loadableWithRetry(() => import('./TemplateStep.tsx'), WAITING);
export const ContentStep = loadableWithRetry(() => import('./ContentStep.tsx'), WAITING);
export const DetailsStep = loadableWithRetry(() => import('./DetailsStep.tsx'), WAITING);
export const TextMessageStep = loadableWithRetry(() => import('./TextMessageStep.tsx'), WAITING);
