import { loadableStep } from '#src/shared-ui/wizard/loadableStep.tsx';

// Loaded on demand, because a text message's wizard needs no builder.
export const TemplateStep = loadableStep(() => import('./TemplateStep.tsx'));
export const ContentStep = loadableStep(() => import('./ContentStep.tsx'));
export const DetailsStep = loadableStep(() => import('./DetailsStep.tsx'));
export const TextMessageStep = loadableStep(() => import('./TextMessageStep.tsx'));
