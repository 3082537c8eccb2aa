import { createEventBus } from '#src/core/registry/createEventBus.ts';

/** For whoever has done one of the items of a team member's checklist. */
export const checklistChanges = createEventBus<{ changed: () => void }>();
