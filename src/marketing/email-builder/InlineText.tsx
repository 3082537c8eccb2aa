import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { isTouchDevice } from '#src/core/browser/touch.ts';
import { css } from '#src/design-system/foundations/css.ts';

const look = css({
  whiteSpace: 'pre-wrap',
  unicodeBidi: 'plaintext',
  outline: 'none',
  boxShadow: '[none]',
  '&:empty::before': { content: '[attr(data-label)]', opacity: 'disabled' },
});

interface InlineTextProps {
  value: string;
  onChange: (text: string) => void;
  label: string;
  style?: CSSProperties;
  isReadOnly?: boolean;
}

/** A plain text that can be edited in place. On a touch screen, it is edited in the block's settings. */
export function InlineText({ value, onChange, label, style, isReadOnly = false }: InlineTextProps) {
  const element = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    // Only what comes from elsewhere: the caret stays while somebody types.
    if (element.current!.textContent !== value) element.current!.textContent = value;
  }, [value]);
  const isEditable = !isReadOnly && !isTouchDevice();
  return (
    <div
      ref={element}
      className={look}
      style={style}
      data-label={label}
      {...(isEditable && {
        contentEditable: 'plaintext-only',
        role: 'textbox',
        tabIndex: 0,
        'aria-label': label,
        onInput: ({ currentTarget }) => onChange(currentTarget.textContent),
      })}
    />
  );
}
