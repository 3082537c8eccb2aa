/*
 * Draws the pictures for three calendar gestures: swiping, tapping and holding, and dragging. Each
 * exported component hands its own bookings, arrow and hand to one shared grid, which draws them
 * after its own shapes. SVG paints in source order, so the hand comes last and lies on top. All
 * positions are units of the grid's 280 by 180 view box, and nothing here holds state.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

/**
 * Gives a reference to a CSS variable, so the browser picks the colour when it paints. Any string
 * is accepted here, so a misspelt name isn't caught by the type checker.
 */
const color = (name: string) => `var(--color-${name})`;

/**
 * In right-to-left text the whole drawing is mirrored, arrows and hand included. That works
 * because the drawings contain no text.
 */
const picture = css({
  width: 'fullWidth',
  height: '[180px]',
  borderRadius: 'l',
  background: 'background.pageFaded',
  '&:dir(rtl)': { transform: '[scaleX(-1)]' },
});

/**
 * The rest can only be an opacity, which goes on the group and so fades the box, its edge and its
 * lines together.
 */
function Booking({ x, y, hue, ...rest }: { x: number; y: number; hue: string; opacity?: number }) {
  return (
    <g transform={`translate(${x} ${y})`} {...rest}>
      <rect width="72" height="36" rx="4" fill={color(`custom-${hue}-100`)} />
      <rect width="3" height="36" rx="1.5" fill={color(`custom-${hue}-default`)} />
      <path
        d="M11 12h38M11 22h24"
        stroke={color('foreground-neutral')}
        strokeOpacity="0.45"
        strokeWidth="4"
        strokeLinecap="round"
      />
    </g>
  );
}

/** A hand whose fingertip is at the given position. */
const Hand = ({ x, y }: { x: number; y: number }) => (
  <g transform={`translate(${x} ${y})`}>
    <circle r="14" fill={color('background-accent')} opacity="0.2" />
    <path
      d="M-5 28V3a5 5 0 0 1 10 0v13a5 5 0 0 1 9 2 5 5 0 0 1 9 2 4.5 4.5 0 0 1 8 3v13c0 11-7 18-17 18h-3c-7 0-11-3-15-9l-11-16a4.5 4.5 0 0 1 7-5z"
      fill={color('background-base')}
      stroke={color('foreground-neutral')}
      strokeWidth="2"
      strokeLinejoin="round"
    />
  </g>
);

/**
 * Without "as const" the line cap and join would widen to plain strings, which the SVG props don't
 * accept.
 */
const arrow = {
  fill: 'none',
  stroke: color('foreground-accent'),
  strokeWidth: 3,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/**
 * Columns start at 20, 100 and 180, rows at 42, 83 and 124. A booking of 72 by 36 sits 4 to the
 * right of and 3 below a cell's corner: the teal one in the last column is at 184 and 45.
 */
const Calendar = ({ qaType, children }: { qaType: string; children: ReactNode }) => (
  <svg viewBox="0 0 280 180" aria-hidden data-qa={qaType} className={picture}>
    <rect x="20" y="14" width="240" height="152" rx="10" fill={color('background-base')} />
    <path d="M20 42h240M20 83h240M20 124h240M100 14v152M180 14v152" stroke={color('border-neutral-faded')} />
    <path
      d="M36 28h36M116 28h36M196 28h36"
      stroke={color('border-neutral')}
      strokeWidth="5"
      strokeLinecap="round"
    />
    <Booking x={184} y={45} hue="teal" />
    {children}
  </svg>
);

export const CalendarTipSwipe = () => (
  <Calendar qaType="image-svg-swipe">
    <Booking x={24} y={45} hue="lavender" />
    <path d="M166 104H84m10-10-10 10 10 10" {...arrow} />
    <Hand x={190} y={104} />
  </Calendar>
);

/**
 * The outlined box has a booking's size and sits in the middle cell (100 + 4, 83 + 3), where the
 * new booking would go.
 */
export const CalendarTipTapAndHold = () => (
  <Calendar qaType="image-svg-tap-and-hold">
    <Booking x={24} y={45} hue="lavender" />
    <rect
      x="104"
      y="86"
      width="72"
      height="36"
      rx="4"
      fill={color('background-accent-faded')}
      stroke={color('border-accent')}
    />
    <path d="M114 104h14m-7-7v14" {...arrow} />
    <Hand x={154} y={104} />
  </Calendar>
);

/**
 * The faded booking marks where the drag began, the solid one where it ends. The outline sets its
 * stroke width after spreading the arrow's style, so 2 wins over 3.
 */
export const CalendarTipDragAndDrop = () => (
  <Calendar qaType="image-svg-drag-and-drop">
    <Booking x={24} y={45} hue="lavender" opacity={0.35} />
    <path d="M58 88q2 18 36 18m-8-8 8 8-8 8" {...arrow} />
    <Booking x={104} y={86} hue="lavender" />
    <rect x="104" y="86" width="72" height="36" rx="4" {...arrow} strokeWidth="2" />
    <Hand x={160} y={106} />
  </Calendar>
);
