import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import { type Autosave, createAutosave } from './createAutosave.ts';
import { saveEmailDocument } from './emailTemplates.ts';

/** They outlive the step: what couldn't be saved is still there when somebody comes back to it. */
const savings = new Map<string, Autosave<EmailDocument>>();
onDataReset(() => {
  for (const { discard } of savings.values()) discard();
  savings.clear();
});

/** That of a campaign's mail. */
export function savingOf(campaignId: string) {
  const saving =
    savings.get(campaignId) ??
    createAutosave((document: EmailDocument) => saveEmailDocument(campaignId, document));
  savings.set(campaignId, saving);
  return saving;
}
