/*
 * Draws one day of a calendar as a table cell with a round button in it. The selection state
 * arrives ready-made in the props: inRange styles the cell, while the remaining flags are gathered
 * in look and style the button. The parent decides which day Tab reaches and which one has the
 * focus; the component only carries this out on the DOM element. A disabled day can still be
 * focused, but gets no action.
 */
import { type KeyboardEvent, useEffect, useRef } from 'react';
import { recipe } from '#src/design-system/foundations/css.ts';
import { DatePickerDayButton } from './DatePickerDayButton.tsx';
import type { DaySelection } from './daySelection.ts';

const BAND = '[{colors.background.accentFaded}]';

/**
 * The band of a range is painted by the cell's pseudo-element, so that it fills the cell's full
 * width behind the round button. At the start it begins at 50%, under the middle of the button,
 * and at the end it stops there. The insets are logical, so the halves swap in right-to-left text.
 */
const cell = recipe({
  base: {
    position: 'relative',
    paddingBlock: '25',
    _before: { content: '""', position: 'absolute', insetBlock: '25', insetInline: '0' },
  },
  variants: {
    inRange: {
      start: { _before: { background: BAND, insetInlineStart: '[50%]' } },
      middle: { _before: { background: BAND } },
      end: { _before: { background: BAND, insetInlineEnd: '[50%]' } },
    },
  },
});

/**
 * The button is positioned like the band and follows it in the cell, so it is painted on top. The
 * z-index on focus lifts it above neighbouring days.
 */
const button = recipe({
  base: {
    position: 'relative',
    display: 'grid',
    placeItems: 'center',
    width: '[min(40px, 100%)]',
    aspectRatio: '1x1',
    marginInline: 'auto',
    borderRadius: 'rounded',
    textStyle: 'body.s.regular',
    _hover: { background: 'background.transparentHover' },
    _focusVisible: { zIndex: 1 },
  },
  variants: {
    isOutside: { true: { color: 'foreground.neutralFaded' } },
    isToday: {
      true: { color: 'foreground.accent', fontWeight: 600, border: '1px solid var(--color-border-accent)' },
    },
    isDisabled: {
      true: { color: 'foreground.disabled', cursor: 'default', _hover: { background: 'transparent' } },
    },
    isChosen: {
      true: {
        color: 'foreground.onAccent',
        background: 'background.accent',
        fontWeight: 600,
        _hover: { background: 'background.accentHover' },
      },
    },
    isMoving: { true: { boxShadow: '[0 0 0 3px {colors.border.accentFaded}]' } },
  },
});

interface CalendarDayProps extends DaySelection {
  number: string;
  /** The whole date, for screen readers. */
  label: string;
  isToday: boolean;
  /** The day belongs to the previous or next month. */
  isOutside: boolean;
  isDisabled: boolean;
  /** The only day that Tab reaches. */
  isTabStop: boolean;
  hasFocus: boolean;
  onAction: () => void;
}

// Otherwise the grid would handle these keys and the button wouldn't be pressed.
function keepPressKeys(event: KeyboardEvent) {
  // Only the bubbling stops. The default isn't prevented, so the browser still turns the key into
  // a press.
  if (event.key === 'Enter' || event.key === ' ') event.stopPropagation();
}

export function CalendarDay({
  number,
  label,
  inRange,
  isTabStop,
  hasFocus,
  onAction,
  ...look
}: CalendarDayProps) {
  const ref = useRef<HTMLButtonElement>(null);
  // Focus moves when hasFocus turns true, not on each render while it stays true.
  useEffect(() => {
    if (hasFocus) ref.current?.focus();
  }, [hasFocus]);

  // Days inside a range count as selected too: in 3 to 7 March, 5 March has isChosen false but
  // inRange "middle", so aria-selected is true.
  return (
    <td aria-selected={look.isChosen || inRange !== undefined} className={cell({ inRange })}>
      <DatePickerDayButton
        ref={ref}
        className={button(look)}
        tabIndex={isTabStop ? 0 : -1}
        aria-label={label}
        aria-current={look.isToday ? 'date' : undefined}
        // Not `disabled`, so that the arrow keys don't skip it.
        aria-disabled={look.isDisabled || undefined}
        onKeyDown={keepPressKeys}
        onAction={look.isDisabled ? undefined : onAction}
      >
        {number}
      </DatePickerDayButton>
    </td>
  );
}
