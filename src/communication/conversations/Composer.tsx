/*
 * Lets a person write a message and send it with files. Text and uploads live in a draft under the
 * target's key, so another conversation brings its own draft and the component holds neither.
 * Typing and emoji both go through `write`, which stores the text and gives notice of typing. The
 * button and the keyboard both end in `submit`, which stops that notice, sends, and clears the
 * draft, in this order. FileButton is a general picker, used here for attachments and for the
 * camera.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { useCameraCaptureSupport } from '#src/communication/data/cameraCapture.ts';
import { useConnectDrafts, useDraft } from '#src/communication/data/drafts.tsx';
import { type MessageTarget, pendingMessageKey } from '#src/communication/data/pendingMessageKey.ts';
import { ACCEPTED_FILES, ACCEPTED_IMAGES } from '#src/communication/data/fileRules.ts';
import { useMessageSending } from '#src/communication/data/useMessageSending.ts';
import { useUploads } from '#src/communication/data/useUploads.ts';
import { __ } from '#src/communication/texts.ts';
import { CONNECT_LIMITS } from '#src/communication/wire.ts';
import type { RateLimited } from '#src/core/browser/rateLimit.ts';
import { isTouchDevice } from '#src/core/browser/touch.ts';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { CameraIcon } from '#src/design-icons/CameraIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { BARE_CONTROL, boxLook } from '#src/design-system/fields/inputLook.ts';
import { useTextAreaAutoResize } from '#src/design-system/fields/useTextAreaAutoResize.ts';
import { css, cx } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { useKeptWork } from '#src/shared-ui/forms/useUnfinished.ts';
import { ComposerEmoji } from './ComposerEmoji.tsx';
import { isSendingKey, takePastedFiles } from './composerInput.ts';
import { ComposerUploads } from './ComposerUploads.tsx';
import { spliceText } from './spliceText.ts';

/**
 * The height of one line in pixels. The style and the automatic resizing share it, so that the
 * smallest height is exactly one line.
 */
const LINE = 24;

const box = css({ flexDirection: 'column', borderRadius: 'l' });
const area = css({
  ...BARE_CONTROL,
  display: 'block',
  width: 'fullWidth',
  maxHeight: '[min(200px, 30dvh)]',
  // Its own padding would count as text when its height is measured.
  marginBlock: '[12px 4px]',
  paddingInline: '200',
  background: 'transparent',
  resize: 'none',
  overflowY: 'auto',
  lineHeight: `${LINE}px`,
});
const bar = css({ display: 'flex', alignItems: 'center', gap: '25', padding: '[0 6px 6px]' });
/**
 * The automatic margin pushes the notice, and the send button behind it, to the end of the bar.
 */
const tooLong = css({ marginInlineStart: 'auto', textStyle: 'body.xs.regular', color: 'foreground.danger' });

interface FileButtonProps {
  label: string;
  icon: DesignIconComponent;
  accept: string;
  /** Takes a picture in place of choosing one. */
  capture?: 'environment';
  /**
   * Called after a choice, with a plain array that may hold one file or several.
   */
  onFiles: (files: File[]) => void;
}

/** Chooses files to go with a message. */
export function FileButton({ label, icon, accept, capture, onFiles }: FileButtonProps) {
  // The browser's own input stays hidden. The button clicks it through this ref, so the picker
  // opens from a button of the usual look.
  const input = useRef<HTMLInputElement>(null);
  return (
    <>
      <Button variant="tertiary" isLabelHidden icon={icon} onAction={() => input.current?.click()}>
        {label}
      </Button>
      <input
        accept={accept}
        capture={capture}
        ref={input}
        type="file"
        hidden
        multiple={!capture}
        aria-label={label}
        onChange={({ target }) => {
          // Copied into an array first, so that clearing the input below can't take the files from
          // the receiver.
          onFiles([...(target.files ?? [])]);
          // Otherwise the same file couldn't be chosen again.
          target.value = '';
        }}
      />
    </>
  );
}

interface ComposerProps {
  target: MessageTarget;
  /** The client's name. */
  recipient: string;
  /**
   * Called while the person types. Its abort drops a notice that hasn't gone out yet.
   */
  onTyping: RateLimited<[]>;
}

/** Where a message is written. The text stays with its conversation, and typing redraws nothing else. */
export function Composer({ target, recipient, onTyping }: ComposerProps) {
  const key = pendingMessageKey(target);
  const { text, uploads } = useDraft(key);
  // Taken with getState because the actions are wanted here, not updates; the draft itself comes
  // from useDraft. There has to be a store, or this throws.
  const { setText, clearDraft } = useConnectDrafts()!.getState();
  // Hands over the text if there is some, but not the uploads. Text that comes back goes straight
  // to setText, not through `write`, so restoring it doesn't look like typing.
  useKeptWork(
    `message ${key}`,
    () => (text ? { text } : undefined),
    (mine) => setText(key, mine.text),
  );
  const { addFiles, removeUpload, retryUpload } = useUploads(key);
  const { send } = useMessageSending(target);
  const hasCamera = useCameraCaptureSupport();
  // Asked once and kept, so the keys and the focus behave the same for as long as the composer is
  // shown.
  const [isTouch] = useState(isTouchDevice);
  const ref = useRef<HTMLTextAreaElement>(null);
  useTextAreaAutoResize(ref, true, { value: text, minHeight: LINE });

  // A phone's keyboard would cover what one came to read.
  useEffect(() => {
    // The key is among the dependencies, so the field gets the focus again when another
    // conversation opens in the same composer. preventScroll keeps the page where it is.
    if (!isTouch) ref.current?.focus({ preventScroll: true });
  }, [isTouch, key]);

  // Measures the trimmed text, which is also what is sent. Five characters too many give 5; a text
  // exactly at the limit gives 0 and may go. Many emoji count as two or more, as length counts
  // UTF-16 units.
  const excess = text.trim().length - CONNECT_LIMITS.TEXT_LENGTH;
  // Files alone are enough, spaces alone are not. An upload that is still running doesn't hold the
  // message back, but a failed one does until it is removed or succeeds.
  const canSend =
    excess <= 0 &&
    (text.trim() !== '' || uploads.length > 0) &&
    uploads.every(({ state }) => state !== 'failed');

  // The check is needed although the button is disabled, because the keyboard gets here as well.
  function submit() {
    if (!canSend) return;
    // A typing notice that arrives after the message would announce another one.
    onTyping.abort();
    // Uploads are handed over as they are, perhaps unfinished, before the draft lets go of them.
    send({ text: text.trim(), uploads });
    clearDraft(key);
    // A press on the button moves the focus there. Giving it back lets the next message be written
    // at once, on touch devices too.
    ref.current?.focus({ preventScroll: true });
  }

  function write(next: string) {
    setText(key, next);
    // Emptying the field is stored, but doesn't count as typing.
    if (next) onTyping();
  }

  function sendByKey(event: KeyboardEvent) {
    if (!isSendingKey(event, isTouch)) return;
    // Stops the key from also adding a line to the text. This holds even when the message can't be
    // sent yet.
    event.preventDefault();
    submit();
  }

  // Puts the emoji where the caret or the selection is, and counts as typing because it goes
  // through `write`.
  function insert(emoji: string) {
    const { selectionStart, selectionEnd } = ref.current!;
    write(spliceText(text, emoji, selectionStart, selectionEnd));
    // Both numbers count UTF-16 units: a caret at 4 and an emoji of length 2 give 6, right behind
    // the emoji.
    const place = selectionStart + emoji.length;
    // The new text has to be in the field first, since a changed value would move the caret to the
    // end. The composer may be gone by the next frame, hence the optional call.
    requestAnimationFrame(() => ref.current?.setSelectionRange(place, place));
  }

  const label = __('Message to %{name}', { name: recipient });
  // An excess turns the box to its error look and shows the notice, which then carries the
  // automatic margin. Otherwise the button needs that margin itself to stay at the end.
  return (
    <div className={cx(boxLook({ isError: excess > 0 }), box)} data-qa="composer">
      {uploads.length > 0 && (
        <ComposerUploads uploads={uploads} onRemove={removeUpload} onRetry={retryUpload} />
      )}
      <textarea
        ref={ref}
        dir="auto"
        rows={1}
        className={area}
        aria-label={label}
        placeholder={__('Write a message')}
        value={text}
        enterKeyHint={isTouch ? 'enter' : 'send'}
        onChange={({ target: { value } }) => write(value)}
        onKeyDown={sendByKey}
        onPaste={(event) => takePastedFiles(event, addFiles)}
      />
      <div className={bar}>
        <FileButton
          label={__('Attach files')}
          icon={AttachmentIcon}
          accept={ACCEPTED_FILES}
          onFiles={addFiles}
        />
        {hasCamera && isTouch && (
          <FileButton
            label={__('Take a picture')}
            icon={CameraIcon}
            accept={ACCEPTED_IMAGES}
            capture="environment"
            onFiles={addFiles}
          />
        )}
        <ComposerEmoji onSelect={insert} />
        {excess > 0 && (
          <output className={tooLong}>
            {__('%{count} characters over the limit', { count: formatNumber(excess) })}
          </output>
        )}
        <Button
          icon={ArrowUpIcon}
          isLabelHidden
          isDisabled={!canSend}
          css={{ borderRadius: 'rounded', marginInlineStart: excess > 0 ? undefined : 'auto' }}
          onAction={submit}
          qaType="composer-send"
        >
          {__('Send')}
        </Button>
      </div>
    </div>
  );
}
