import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

interface Draft {
  path: string;
  values: TeamMemberValues;
  /** The form's initial values. Only values that differ from them were typed. */
  initialValues: TeamMemberValues;
}

let draft: Draft | undefined;

/** The values typed into the form, kept while the person creates a role on another page. */
export const keepDraft = (kept: Draft) => void (draft = kept);

/** Restored only at the address where they were typed. */
export const draftFor = (path: string) => (draft?.path === path ? draft : undefined);

export const forgetDraft = () => void (draft = undefined);
onDataReset(forgetDraft);
