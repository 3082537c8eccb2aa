/*
 * Renders a toolbar button that turns snow over the calendar on and off. The state is in the
 * shared `calendarSnow` store; while it is on, the button wears an animated hat and a layer of
 * falling flakes is attached to the page's body.
 */
import { createPortal } from 'react-dom';
import { SnowflakeIcon } from '#src/design-icons/SnowflakeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css, keyframes } from '#src/design-system/foundations/css.ts';
import { VectorAnimation } from '#src/design-system/illustrations/VectorAnimation.tsx';
import { calendarSnow } from '#src/calendar/state/calendarSnow.ts';
import { __ } from '#src/calendar/texts.ts';
import { HAT_ANIMATION } from './hatAnimation.ts';

const holder = css({ position: 'relative', display: 'grid' });
/**
 * The insets leave a box of 200 by 150 pixels centred on the button, which is the size of the
 * animation. It ignores the pointer, so clicks still reach the button beneath.
 */
const hat = css({
  position: 'absolute',
  inset: '[calc(50% - 75px) calc(50% - 100px)]',
  pointerEvents: 'none',
  '&:dir(rtl)': { transform: '[scaleX(-1)]' },
});

/**
 * Only the end is given, so a flake starts where it stands, just above the top edge. Negative
 * delays start flakes in the middle of a fall: index 3 gets 10s and -16s, so it appears 6 seconds
 * into its second fall.
 */
const fall = keyframes({ to: { transform: '[translate(4vw, 105vh)]' } });
/**
 * The layer covers the page but lets clicks through, and is hidden for people who prefer reduced
 * motion. Each flake's inline duration overrides the 1s given here.
 */
const sky = css({
  position: 'fixed',
  zIndex: 100,
  inset: '0',
  overflow: 'hidden',
  pointerEvents: 'none',
  '@media (prefers-reduced-motion: reduce)': { display: 'none' },
  '& > *': {
    position: 'absolute',
    insetBlockStart: '[-12px]',
    aspectRatio: '[1]',
    borderRadius: 'rounded',
    background: '[light-dark(#c9dcf5, #ffffff)]',
    animation: `${fall} 1s linear infinite`,
  },
});

// The flakes are spread by prime numbers, so that every render gives the same picture.
const FLAKES = Array.from({ length: 48 }, (_, index) => ({
  left: `${(index * 37) % 100}%`,
  width: 4 + (index % 5),
  animationDuration: `${9 + ((index * 5) % 7)}s`,
  animationDelay: `${-((index * 11) % 17)}s`,
}));

const CalendarHat = () => <VectorAnimation className={hat} data={HAT_ANIMATION} />;

/** Lets it snow over the calendar. */
export default function ChristmasButton() {
  const isSnowing = calendarSnow(({ isCalendarSnowEnabled }) => isCalendarSnowEnabled);
  return (
    <div className={holder}>
      <Button
        variant="tertiary"
        icon={SnowflakeIcon}
        isLabelHidden
        aria-pressed={isSnowing}
        onAction={calendarSnow.toggleCalendarSnow}
      >
        {__('Let it snow')}
      </Button>
      {isSnowing && <CalendarHat />}
      {isSnowing &&
        createPortal(
          <div aria-hidden className={sky}>
            {FLAKES.map((flake, index) => (
              <span key={index} style={flake} />
            ))}
          </div>,
          document.body,
        )}
    </div>
  );
}
