import { type KeyboardEvent, type PointerEvent, type RefObject, useId, useState } from 'react';
import { spliceText } from '#src/communication/conversations/spliceText.ts';
import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { findMentioned, readMentionQuery } from './mentionSuggestions.ts';
import { mentionNameOf } from './parseMentions.ts';

interface MentionOptions {
  areaRef: RefObject<HTMLTextAreaElement | null>;
  text: string;
  people: readonly TeamChatUser[];
  onChange: (text: string) => void;
}

/** Offers colleagues while somebody writes "@". The writing goes on in the field; the arrows walk through the list. */
export function useMentions({ areaRef, text, people, onChange }: MentionOptions) {
  const listId = useId();
  const [caret, setCaret] = useState(0);
  const [activeIndex, setActiveIndex] = useState(0);
  const [dismissedAt, setDismissedAt] = useState<number>();

  const mention = readMentionQuery(text, caret);
  // The next "@" may be at the same position.
  if (!mention && dismissedAt !== undefined) setDismissedAt(undefined);
  const suggestions = mention && mention.index !== dismissedAt ? findMentioned(people, mention.query) : [];
  const active = suggestions[Math.min(activeIndex, suggestions.length - 1)];

  function readCaret() {
    setCaret(areaRef.current?.selectionStart ?? 0);
    setActiveIndex(0);
  }

  function choose(user: TeamChatUser) {
    const called = `@${mentionNameOf(user)} `;
    onChange(spliceText(text, called, mention!.index, caret));
    const end = mention!.index + called.length;
    setCaret(end);
    requestAnimationFrame(() => {
      areaRef.current?.focus();
      areaRef.current?.setSelectionRange(end, end);
    });
  }

  /** Returns true if the list has used the key. */
  function takeKey(event: KeyboardEvent) {
    if (!active || event.nativeEvent.isComposing) return false;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) setActiveIndex((suggestions.indexOf(active) + step + suggestions.length) % suggestions.length);
    else if (event.key === 'Escape') setDismissedAt(mention!.index);
    else if ((event.key === 'Enter' && !event.shiftKey) || event.key === 'Tab') choose(active);
    else return false;
    event.preventDefault();
    event.stopPropagation();
    return true;
  }

  const optionId = (user: TeamChatUser) => `${listId}-${user.id}`;
  return {
    suggestions,
    active,
    index: mention?.index ?? 0,
    takeKey,
    listProps: { id: listId, role: 'listbox' },
    optionPropsOf: (user: TeamChatUser) => ({
      id: optionId(user),
      role: 'option',
      'aria-selected': user === active,
      // The field keeps the focus, so that the writing goes on.
      onPointerDown: (event: PointerEvent) => {
        event.preventDefault();
        choose(user);
      },
    }),
    /** For the field: tracks the caret, and tells screen readers about the list. */
    areaProps: {
      onSelect: readCaret,
      // Dictated or pasted text comes without a key press.
      onInput: readCaret,
      onBlur: () => setDismissedAt(mention?.index),
      onFocus: () => setDismissedAt(undefined),
      'aria-autocomplete': 'list',
      'aria-controls': active && listId,
      'aria-activedescendant': active && optionId(active),
    } as const,
  };
}
