import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

interface Draft {
  path: string;
  values: TeamMemberValues;
  /** What the form had begun with: only what differs from it was typed. */
  initialValues: TeamMemberValues;
}

let draft: Draft | undefined;

/** What was typed, while a person makes a role for it on another page. */
export const keepDraft = (kept: Draft) => void (draft = kept);

/** Only at the address at which it was typed. */
export const draftFor = (path: string) => (draft?.path === path ? draft : undefined);

export const forgetDraft = () => void (draft = undefined);
onDataReset(forgetDraft);
