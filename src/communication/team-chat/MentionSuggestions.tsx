/*
 * Draws the list of mention suggestions in a portal on the document's body and places it by the
 * caret position in the text area. The state lives in useMentions: this component renders its
 * suggestions and spreads its list and option props. One effect positions the list, and another
 * keeps the active option in view.
 */
import { type RefObject, useEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { __ } from '#src/communication/texts.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { caretPlace } from './caretPlace.ts';
import { placeMentionSuggestions } from './mentionSuggestions.ts';
import { TeamAvatar } from './TeamAvatar.tsx';
import type { useMentions } from './useMentions.ts';

/**
 * Fixed, because the place is worked out against the window's size. On a window 320px wide the
 * list is 304px wide instead of 336px.
 */
const list = css({
  position: 'fixed',
  zIndex: 20,
  width: '[336px]',
  maxWidth: '[calc(100vw - 16px)]',
  maxHeight: '[264px]',
  overflowY: 'auto',
  padding: '50',
  borderRadius: 'l',
  background: 'background.elevated',
  boxShadow: '[0 0 0 1px {colors.border.neutralFaded}, {shadows.elevated}]',
});
const option = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    gap: '100',
    minHeight: '500',
    paddingInline: '100',
    borderRadius: 'm',
    cursor: 'pointer',
  },
  variants: { isActive: { true: { background: 'background.transparentHover' } } },
});

interface MentionSuggestionsProps {
  areaRef: RefObject<HTMLTextAreaElement | null>;
  mentions: ReturnType<typeof useMentions>;
}

/** The colleagues who may be meant, beside the "@". */
export function MentionSuggestions({ areaRef, mentions }: MentionSuggestionsProps) {
  const { suggestions, active, index, listProps, optionPropsOf } = mentions;
  const ref = useRef<HTMLDivElement>(null);
  // Runs after rendering, when both elements exist. It depends on index and not on the
  // suggestions, so narrowing them down at the same index doesn't move the list.
  useEffect(() => {
    if (!ref.current || !areaRef.current) return;
    const { innerWidth: width, innerHeight: height } = window;
    const { left, top, bottom } = placeMentionSuggestions(caretPlace(areaRef.current, index), {
      width,
      height,
    });
    // An undefined side becomes '', which clears the inline style, so a list that changes from top
    // to bottom doesn't keep its old side. A length of 0 still gives '0px'.
    const inPixels = (length: number | undefined) => (length === undefined ? '' : `${length}px`);
    Object.assign(ref.current.style, {
      left: inPixels(left),
      top: inPixels(top),
      bottom: inPixels(bottom),
    });
  }, [areaRef, index]);
  useEffect(() => {
    // With 'nearest', an option that is already visible causes no scrolling.
    ref.current?.querySelector('[aria-selected=true]')?.scrollIntoView({ block: 'nearest' });
  }, [active]);

  return createPortal(
    <div ref={ref} {...listProps} aria-label={__('Mention someone')} className={list}>
      {suggestions.map((user) => (
        <div key={user.id} {...optionPropsOf(user)} className={option({ isActive: user === active })}>
          <TeamAvatar size="xs" user={user} />
          <Text as="span" font="body-s-medium" overflow="ellipsis">
            {user.name || user.id}
          </Text>
        </div>
      ))}
    </div>,
    document.body,
  );
}
