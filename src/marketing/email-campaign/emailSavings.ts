import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { blocksToPlainText } from '#src/marketing/email-builder/blocksToPlainText.ts';
import { blockName } from '#src/marketing/email-builder/blockTiles.ts';
import { type EmailDocument, isTextBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { __ } from '#src/marketing/texts.ts';
import { MAIL_OUTDATED } from '#src/marketing/wire.ts';
import { joinStored } from '#src/shared-ui/forms/joinStored.tsx';
import { createAutosave } from './createAutosave.ts';
import { type EmailTemplate, readEmailTemplate, saveEmailDocument } from './emailTemplates.ts';

type StoredMail = Pick<EmailTemplate, 'document' | 'version'>;

/** The editor in which the email is open. */
interface MailEditor {
  read: () => EmailDocument;
  show: (document: EmailDocument) => void;
}

/** "blocks.2.content" is what the third block says. */
const describeIn =
  ({ blocks }: EmailDocument) =>
  (name: string, value: unknown) => {
    const [part, place, field] = name.split('.');
    const block = part === 'blocks' ? blocks[Number(place)] : undefined;
    if (!block) return { label: __('Theme') };
    const isText = isTextBlock(block) && field === 'content' && typeof value === 'string';
    const words = isText
      ? blocksToPlainText({ getByName: () => undefined })([{ ...block, content: value }])
      : undefined;
    return { label: blockName(block), words };
  };

/** Two people may edit one email: the changes of each are applied to what the other has saved. */
function createMailSaving(campaignId: string) {
  /** The stored email with which the changes here began. */
  let known: StoredMail | undefined;
  /** Saves without an answer. Any of them may have been stored. */
  let sent: EmailDocument[] = [];
  let editor: MailEditor | undefined;

  function keep(stored: StoredMail, document: EmailDocument) {
    known = stored;
    editor?.show(document);
  }

  async function takeIn(written: EmailDocument) {
    const stored = await readEmailTemplate(campaignId);
    const mine = editor?.read() ?? written;
    const before = known?.document ?? mine;
    const joined = await joinStored(
      { before, sent, mine, stored: stored.document },
      new Map(),
      describeIn(mine),
    );
    if (!joined) throw new Error('Somebody would rather look at the mail again.');
    keep(stored, joined);
    return joined;
  }

  async function save(document: EmailDocument): Promise<void> {
    try {
      const version = await saveEmailDocument(campaignId, document, known?.version);
      known = { document, version };
      sent = [];
    } catch (error) {
      if (hasApiErrorCode(error, MAIL_OUTDATED)) return save(await takeIn(document));
      sent.push(document);
      throw error;
    }
  }

  const autosave = createAutosave(save);
  return {
    ...autosave,
    /** Returns the email to continue with. */
    begin(stored: StoredMail) {
      const unsaved = autosave.getUnsaved();
      if (!unsaved) known = stored;
      return unsaved ?? stored.document;
    },
    /** Returns a function that undoes this. */
    writeIn(where: MailEditor) {
      editor = where;
      return () => {
        if (editor === where) editor = undefined;
      };
    },
    /** Somebody else has saved, so their blocks appear. The next save asks about blocks that both have changed. */
    async follow() {
      const stored = await readEmailTemplate(campaignId);
      if (!editor || !known || stored.version === known.version) return;
      const versions = { before: known.document, sent, mine: editor.read(), stored: stored.document };
      const { joined, clashes } = joinChanges(versions);
      if (clashes.length) return;
      keep(stored, joined);
      if (autosave.getUnsaved()) autosave.change(joined);
    },
    discard() {
      sent = [];
      autosave.discard();
    },
  };
}
export type MailSaving = ReturnType<typeof createMailSaving>;

/** Savings outlive the step: what couldn't be saved is still there when somebody comes back. */
const savings = new Map<string, MailSaving>();
onDataReset(() => {
  for (const { discard } of savings.values()) discard();
  savings.clear();
});

/** The saving of a campaign's email. */
export function savingOf(campaignId: string) {
  const saving = savings.get(campaignId) ?? createMailSaving(campaignId);
  savings.set(campaignId, saving);
  return saving;
}
