import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

let draft: { path: string; values: TeamMemberValues } | undefined;

/** What was typed, while a person makes a role for it on another page. */
export const keepDraft = (path: string, values: TeamMemberValues) => void (draft = { path, values });

/** Only at the address at which it was typed. */
export const draftFor = (path: string) => (draft?.path === path ? draft.values : undefined);

export const forgetDraft = () => void (draft = undefined);
onDataReset(forgetDraft);
