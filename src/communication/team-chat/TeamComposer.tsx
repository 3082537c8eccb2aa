/*
 * Provides the field in which a message to colleagues is written, with files, mentions and a send
 * button. Text and uploads live in the shared drafts under draftKey, and typing, chosen mentions
 * and restored work all write the text back there. Sending by key or by button ends in the same
 * submit function, which builds the draft, hands it to onSend and clears the stored draft unless
 * the answer is false. Permission to write comes from a context, so that a surrounding view can
 * withhold it.
 */
import { createContext, type KeyboardEvent, use, useEffect, useRef, useState } from 'react';
import { FileButton } from '#src/communication/conversations/Composer.tsx';
import { isSendingKey, takePastedFiles } from '#src/communication/conversations/composerInput.ts';
import { ComposerUploads } from '#src/communication/conversations/ComposerUploads.tsx';
import { useConnectDrafts, useDraft } from '#src/communication/data/drafts.tsx';
import { ACCEPTED_FILES } from '#src/communication/data/fileRules.ts';
import { useUploads } from '#src/communication/data/useUploads.ts';
import type { MessageDraft, TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { __ } from '#src/communication/texts.ts';
import { isTouchDevice } from '#src/core/browser/touch.ts';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { BARE_CONTROL, boxLook } from '#src/design-system/fields/inputLook.ts';
import { useTextAreaAutoResize } from '#src/design-system/fields/useTextAreaAutoResize.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { useFileDragOver } from '#src/shared-ui/files/useFileDragOver.ts';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { MentionSuggestions } from './MentionSuggestions.tsx';
import { parseMentions } from './parseMentions.ts';
import { attachmentsOf, uploadTo } from './teamUploads.ts';
import { useMentions } from './useMentions.ts';

/** False where the person may read, but not write. */
export const ComposerPermissionContext = createContext({ canSend: true });
const useCanSend = () => use(ComposerPermissionContext).canSend;

/**
 * Line height in pixels. It sets both the field's line height and the least height it resizes to,
 * so the two have to change together.
 */
const LINE = 24;
/**
 * The field grows to at most 15 lines, which is 15 × 24 = 360px, or to 40% of the window's height
 * if that is less. In a window 800px high it stops at 320px and scrolls from there.
 */
const ROWS = 15;

const box = css({ flexDirection: 'column', borderRadius: 'l' });
const dropPlace = css({ outline: '2px dashed var(--color-border-accent)', outlineOffset: '2px' });
const area = css({
  ...BARE_CONTROL,
  display: 'block',
  width: 'fullWidth',
  maxHeight: `[min(${ROWS * LINE}px, 40dvh)]`,
  marginBlock: '[12px 4px]',
  paddingInline: '200',
  background: 'transparent',
  resize: 'none',
  overflowY: 'auto',
  lineHeight: `${LINE}px`,
});
const bar = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  padding: '[0 6px 6px]',
});

/**
 * Adds the permission to the caller's own condition; either of them can disable the button.
 */
function SendButton({ isDisabled, onAction }: { isDisabled: boolean; onAction: () => unknown }) {
  const canSend = useCanSend();
  return (
    <Button
      icon={ArrowUpIcon}
      isLabelHidden
      isDisabled={isDisabled || !canSend}
      css={{ borderRadius: 'rounded' }}
      qaType="message-composer-send"
      onAction={onAction}
    >
      {__('Send message')}
    </Button>
  );
}

interface TeamComposerProps {
  /** What is typed stays with its channel or thread. */
  draftKey: string;
  /** Tells screen readers where the message goes. */
  label: string;
  /** The people who can be mentioned with "@". */
  people: readonly TeamChatUser[];
  /** Returns false if the message couldn't be taken: then it stays in the field. */
  onSend: (draft: MessageDraft) => Promise<boolean | void> | void;
}

/** Where a message to colleagues is written. Typing redraws nothing else. */
export function TeamComposer({ draftKey, label, people, onSend }: TeamComposerProps) {
  const client = useTeamChatClient();
  const canSend = useCanSend();
  // Changing draftKey swaps text and uploads together, without remounting the composer.
  const { text, uploads } = useDraft(draftKey);
  // Reads the actions without subscribing to the store. The composer has to stand inside the
  // drafts' provider, because the result isn't checked for null.
  const { setText, clearDraft } = useConnectDrafts()!.getState();
  // An empty field gives undefined, so there is nothing to keep. Only the text is handed over
  // here, not the uploads.
  useKeptWork(
    `message ${draftKey}`,
    () => (text ? { text } : undefined),
    (mine) => setText(draftKey, mine.text),
  );
  const { addFiles, removeUpload, retryUpload } = useUploads(draftKey, uploadTo(client));
  // Passed as an initializer, so the device is asked once per mount and the answer stays the same
  // afterwards.
  const [isTouch] = useState(isTouchDevice);
  const ref = useRef<HTMLTextAreaElement>(null);
  const boxRef = useRef<HTMLDivElement>(null);
  // Files can be dropped on the whole box, not just on the text. A drop that carries no data adds
  // an empty list.
  const { highlight } = useFileDragOver(
    ({ dataTransfer }) => addFiles([...(dataTransfer?.files ?? [])]),
    boxRef,
  );
  const mentions = useMentions({
    areaRef: ref,
    text,
    people,
    // A chosen mention changes the text through the same draft as typing does.
    onChange: (next) => setText(draftKey, next),
  });
  useTextAreaAutoResize(ref, true, { value: text, minHeight: LINE });

  // A phone's keyboard would cover what one came to read.
  useEffect(() => {
    // Runs again when draftKey changes, so the field is focused for each new conversation or
    // thread. The preventScroll option keeps the page from jumping to it.
    if (!isTouch) ref.current?.focus({ preventScroll: true });
  }, [isTouch, draftKey]);

  // Text or a file is enough, but every upload has to be done. 'Hi' alone is ready, as every()
  // holds for an empty list, and so is a finished file without text. Spaces alone aren't, nor is
  // 'Hi' with a file still uploading.
  const isReady =
    (text.trim() !== '' || uploads.length > 0) && uploads.every(({ state }) => state === 'done');

  // A second press while the conversation is being created would send the message twice.
  const isTaken = useRef(false);
  async function submit() {
    // The conditions are checked again here because the sending key calls submit directly, past
    // the disabled button.
    if (!isReady || !canSend || isTaken.current) return;
    // A ref changes at once, while state would only be seen after the next render, too late for a
    // quick second press.
    isTaken.current = true;
    // Mentions are read from the text as it stands at sending, so a name that was deleted again
    // isn't included. The set merges somebody who is named twice, and the filter below turns the
    // ids back into users.
    const called = new Set(parseMentions(text, people).map(({ userId }) => userId));
    const answer = await onSend({
      text: text.trim(),
      attachments: attachmentsOf(uploads),
      mentioned_users: people.filter(({ id }) => called.has(id)),
    });
    isTaken.current = false;
    // Only a literal false keeps the text. A handler that returns nothing counts as having taken
    // the message.
    if (answer === false) return;
    clearDraft(draftKey);
    ref.current?.focus({ preventScroll: true });
  }

  function press(event: KeyboardEvent) {
    // The mentions are asked first: a key they take, for instance to choose a suggestion, must not
    // send the message as well.
    if (mentions.takeKey(event) || !isSendingKey(event, isTouch)) return;
    // Keeps the key from also putting a line break into the field.
    event.preventDefault();
    void submit();
  }

  // The mention props are spread before onChange and onKeyDown, so the handlers written here win
  // over any of the same name. The suggestions are mounted only while one of them is active.
  return (
    <div ref={boxRef} className={cx(boxLook({}), box, highlight && dropPlace)} data-qa="team-composer">
      {uploads.length > 0 && (
        <ComposerUploads uploads={uploads} onRemove={removeUpload} onRetry={retryUpload} />
      )}
      <textarea
        ref={ref}
        dir="auto"
        rows={1}
        className={area}
        aria-label={label}
        placeholder={__('Type a message')}
        value={text}
        enterKeyHint={isTouch ? 'enter' : 'send'}
        {...mentions.areaProps}
        onChange={({ target: { value } }) => setText(draftKey, value)}
        onKeyDown={press}
        onPaste={(event) => takePastedFiles(event, addFiles)}
      />
      {mentions.active && <MentionSuggestions areaRef={ref} mentions={mentions} />}
      <div className={bar}>
        <FileButton
          label={__('Attach files')}
          icon={AttachmentIcon}
          accept={ACCEPTED_FILES}
          onFiles={addFiles}
        />
        <SendButton isDisabled={!isReady} onAction={submit} />
      </div>
    </div>
  );
}
