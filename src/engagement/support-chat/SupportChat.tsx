import './supportChat.css';
import { useEffect, useRef } from 'react';
import { ChatBubbleIcon } from '#src/design-icons/ChatBubbleIcon.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { usePrevious } from '#src/core/hooks/usePrevious.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { expandChat, minimiseChat, useChat } from './chatStore.ts';
import { MessagingCanvas } from './MessagingCanvas.tsx';

/** Over dialogs, below toasts. */
const LAYER = 150_000;

const place = css({
  position: 'fixed',
  zIndex: LAYER,
  display: 'flex',
  flexDirection: 'column',
  insetBlock: '0',
  insetInline: '0',
  width: 'fullWidth',
  height: 'fullHeight',
  maxWidth: '[none]',
  maxHeight: '[none]',
  margin: '0',
  padding: '[var(--env-safe-area-inset-top) 0 0]',
  border: 'none',
  outline: 'none',
  background: 'background.elevated',
  // Beside the page's menu, because drawers open on the other side.
  tablet: {
    insetBlock: '[auto 24px]',
    insetInline: '[96px auto]',
    width: '[376px]',
    height: '[min(600px, 100dvh - 48px)]',
    borderRadius: 'l',
    padding: '0',
    boxShadow: 'elevated',
    overflow: 'hidden',
  },
});
const inside = css({ display: 'flex', flex: '1', minHeight: '0' });
/** At the top of the window, where everything else leaves room for it: see `supportChat.css`. */
const strip = css({
  position: 'fixed',
  zIndex: LAYER,
  insetBlockStart: '0',
  insetInline: '0',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '100',
  height: '[calc(40px + env(safe-area-inset-top))]',
  paddingBlockStart: '[env(safe-area-inset-top)]',
  background: 'background.accentFaded',
  color: 'foreground.neutral',
  textStyle: 'body.s.medium',
  // The ring for the keyboard would lie over the page.
  outlineOffset: '[-2px]',
  boxShadow: 'none',
  _hover: { background: 'background.accentFadedHover' },
});
const unread = css({ width: '100', height: '100', borderRadius: 'rounded', background: 'background.danger' });

function ChatWindow() {
  const ref = useRef<HTMLDialogElement>(null);
  useEffect(() => {
    const { current } = ref;
    if (!current) return undefined;
    if (!current.contains(document.activeElement)) current.focus({ preventScroll: true });
    // A dialog below would take the key for itself.
    function closeByEscape(event: KeyboardEvent) {
      if (event.key !== 'Escape' || event.isComposing) return;
      event.preventDefault();
      minimiseChat();
    }
    current.addEventListener('keydown', closeByEscape);
    return () => current.removeEventListener('keydown', closeByEscape);
  }, []);

  return (
    <dialog ref={ref} open aria-label="Support chat" tabIndex={-1} className={place} data-qa="support-chat">
      {/* It is written in English, whatever the page's language. */}
      <div lang="en" dir="ltr" className={inside}>
        <MessagingCanvas />
      </div>
    </dialog>
  );
}

function EntryPoint({ takesFocus }: { takesFocus?: boolean }) {
  const hasUnread = useChat((state) => state.userHasUnreadMessages);
  const ref = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (takesFocus && document.activeElement === document.body) ref.current?.focus({ preventScroll: true });
  }, [takesFocus]);
  return (
    <button
      ref={ref}
      type="button"
      lang="en"
      className={cx('support-chat-strip', strip)}
      data-qa="support-chat-entry"
      onClick={expandChat}
    >
      <ChatBubbleIcon size="m" />
      {hasUnread ? 'Open support chat, new messages' : 'Open support chat'}
      {hasUnread && <span aria-hidden className={unread} />}
    </button>
  );
}

/** It exists before the first message, because screen readers only read out later changes. */
function NewestMessage() {
  const newest = useChat((state) => state.messages.findLast(({ isOwn }) => !isOwn));
  return (
    <VisuallyHidden as="output" lang="en">
      {newest && <span key={newest.id}>{`${newest.sender}: ${newest.text}`}</span>}
    </VisuallyHidden>
  );
}

/** The window, or the button that opens it again. */
export function SupportChat() {
  const isExpanded = useChat((state) => state.expanded);
  const hasEntryPoint = useChat((state) => state.showEntryPoint);
  const wasExpanded = usePrevious(isExpanded);
  return (
    <>
      {isExpanded && <ChatWindow />}
      {!isExpanded && hasEntryPoint && <EntryPoint takesFocus={wasExpanded} />}
      <NewestMessage />
    </>
  );
}
