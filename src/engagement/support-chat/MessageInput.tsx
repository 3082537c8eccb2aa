/*
 * Holds the draft of a support message and sends it through the conversation client in the chat
 * store. Enter and the button lead to the same send function, which locks the text while the
 * request runs. Success empties the field and prepares a new id, while failure keeps both text and
 * id and adds an alert to the store.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { generateId } from '#src/core/values/generateId.ts';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { SUPPORT_CHAT_LIMITS } from '#src/engagement/wire.ts';
import { addAlert, chatStore } from './chatStore.ts';

const row = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'end',
  gap: '100',
  padding: '[12px 16px calc(12px + var(--env-safe-area-inset-bottom))]',
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
});

/** Doesn't take the focus from somebody who is working elsewhere in the page. */
function focusInChat(field: HTMLElement | null) {
  const { activeElement } = document;
  // The body is the active element when nothing has the focus, so taking it then disturbs nobody.
  // Otherwise the focus must already be inside the dialog that holds this field.
  const isHere = activeElement === document.body || field?.closest('dialog')?.contains(activeElement);
  if (isHere) field?.focus({ preventScroll: true });
}

/** A message stays in the field until the service has it. */
export function MessageInput() {
  const [text, setText] = useState('');
  const [isSending, setSending] = useState(false);
  // Sending again after a lost answer keeps this id, so that it is still the same message.
  const messageId = useRef(generateId());
  const field = useRef<HTMLTextAreaElement>(null);
  useEffect(() => focusInChat(field.current), []);

  async function send() {
    const client = chatStore.getState().conversationsClient;
    // Enter reaches this function even when the button is disabled, so the checks for blank text
    // and a running request are needed here too.
    if (!client || !text.trim() || isSending) return;
    setSending(true);
    try {
      // The text goes out as typed: trimming only serves to detect a blank message.
      await client.send({ id: messageId.current, text });
      // Replaced only after success. Doing it earlier would make a second try look like a
      // different message.
      messageId.current = generateId();
      setText('');
    } catch {
      addAlert({
        message: 'Your message wasn’t sent. Please try again.',
        type: 'error',
        dismissible: true,
        timeout: 5000,
      });
    }
    // The catch above swallows the failure, so this runs after either outcome and the field can't
    // stay locked.
    setSending(false);
    // Pressing the button moves the focus away from the field. This brings it back for the next
    // message, unless the person has gone elsewhere in the meantime.
    focusInChat(field.current);
  }

  function sendByEnter(event: KeyboardEvent) {
    // Shift with Enter keeps its usual meaning of a new line. During composition, as in Japanese
    // input, Enter confirms the suggested characters and must not send a half-written message.
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return;
    // Otherwise the browser would also insert a line break into the text.
    event.preventDefault();
    void send();
  }

  return (
    <div className={row}>
      <TextArea
        ref={field}
        label="Message"
        isLabelHidden
        placeholder="Write a message"
        dir="auto"
        rows={1}
        inputCss={{ maxHeight: '[120px]', overflowY: 'auto' }}
        value={text}
        onChange={(event) => {
          // The text doesn't change while it is being sent.
          if (!isSending) setText(event.target.value.slice(0, SUPPORT_CHAT_LIMITS.TEXT_LENGTH));
        }}
        onKeyDown={sendByEnter}
      />
      <Button
        icon={ArrowUpIcon}
        isLabelHidden
        isDisabled={!text.trim()}
        isPending={isSending || undefined}
        css={{ borderRadius: 'rounded' }}
        qaType="send-support-message"
        onAction={send}
      >
        Send
      </Button>
    </div>
  );
}
