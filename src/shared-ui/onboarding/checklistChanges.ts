import { createEventBus } from '#src/core/registry/createEventBus.ts';

/** Call it after completing an item of a team member's checklist. */
export const checklistChanges = createEventBus<{ changed: () => void }>();
