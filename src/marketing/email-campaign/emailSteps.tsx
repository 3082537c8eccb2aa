import { loadableStep } from '#src/shared-ui/wizard/loadableStep.tsx';

// A text message's wizard does without the builder.
export const TemplateStep = loadableStep(() => import('./TemplateStep.tsx'));
export const ContentStep = loadableStep(() => import('./ContentStep.tsx'));
export const DetailsStep = loadableStep(() => import('./DetailsStep.tsx'));
export const TextMessageStep = loadableStep(() => import('./TextMessageStep.tsx'));
