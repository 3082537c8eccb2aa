/*
 * Turns the success flags of the timesheet context into a short confirmation: an icon or emoji
 * with a text. `getTimesheetSuccessAnimation` picks one entry of the table, and both components
 * render nothing when it finds none. `SuccessAnimation` shows that entry in the normal flow, while
 * `SuccessOverlay` lays it over a card and fades it out by CSS alone. The entry's `animation` key
 * selects both the icon and the style of its disc.
 */
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { ClockFilledIcon } from '#src/design-icons/ClockFilledIcon.tsx';
import { css, keyframes, recipe } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/team/texts.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';

/**
 * The texts are functions, so they are translated when rendered and not when the module is loaded.
 * A break that starts has no words, only its emoji.
 */
export const TIMESHEET_SUCCESS_ANIMATIONS = {
  clockingIn: { animation: 'timer', text: () => __('Starting shift') },
  clockingOut: { animation: 'tick', text: () => __('Shift complete') },
  endingBreak: { animation: 'tick', text: () => __('Break ended') },
  startingBreak: { animation: 'break', text: () => '' },
} as const;

/** In milliseconds: how long it comes and goes, and how long it stays. */
const FADING = 300;
export const SUCCESS_SHOWN = 1600;

type Successes = Pick<
  ReturnType<typeof useTimesheet>,
  | 'clockInSuccess'
  | 'clockOutSuccess'
  | 'startBreakSuccess'
  | 'startScheduledBreakSuccess'
  | 'endBreakSuccess'
>;

/**
 * The first flag that is set wins, in this order. The result is an entry of the constant table, so
 * the same success gives the same object on every render and can be an effect's dependency.
 */
export function getTimesheetSuccessAnimation(done: Successes) {
  const { clockingIn, clockingOut, endingBreak, startingBreak } = TIMESHEET_SUCCESS_ANIMATIONS;
  if (done.clockInSuccess) return clockingIn;
  if (done.clockOutSuccess) return clockingOut;
  if (done.endBreakSuccess) return endingBreak;
  return done.startBreakSuccess || done.startScheduledBreakSuccess ? startingBreak : undefined;
}

const sway = keyframes({ '0%, 100%': { rotate: '-12deg' }, '50%': { rotate: '12deg' } });
const emoji = css({
  display: 'grid',
  placeItems: 'center',
  fontSize: '[32px]',
  lineHeight: '[40px]',
  animation: `${sway} 800ms ease-in-out infinite`,
});

function BreakEmojiAnimation() {
  // The default emoji applies only when the context has none at all, that is, undefined.
  const { startBreakEmoji = '🍕' } = useTimesheet();
  return (
    <span aria-hidden className={emoji}>
      {startBreakEmoji}
    </span>
  );
}

/**
 * There is no `to` step, so the icon ends at its own normal size: from 0.4 it grows past it to
 * 1.15 and settles back.
 */
const grow = keyframes({ from: { scale: '0.4' }, '60%': { scale: '1.15' } });
const turn = keyframes({ to: { rotate: '1turn' } });
const disc = recipe({
  base: {
    display: 'grid',
    placeItems: 'center',
    flexShrink: 0,
    width: '500',
    height: '500',
    borderRadius: 'rounded',
  },
  variants: {
    animation: {
      timer: {
        background: 'background.accentFaded',
        color: 'foreground.accent',
        animation: `${turn} 1200ms ease-in-out`,
      },
      tick: {
        background: 'background.positiveFaded',
        color: 'foreground.positive',
        animation: `${grow} 500ms ease-out`,
      },
    },
  },
});
/**
 * There is no icon for `break`. The types therefore require that case to be handled before
 * `IconAnimation` is used.
 */
const ICONS = { timer: ClockFilledIcon, tick: CheckIcon };

function IconAnimation({ animation }: { animation: keyof typeof ICONS }) {
  // The capital letter matters: JSX would take a lower-case name for an HTML element.
  const ItsIcon = ICONS[animation];
  return (
    <span className={disc({ animation })}>
      <ItsIcon size="l" />
    </span>
  );
}

const moment = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '150',
  // For an icon that grows.
  paddingBlock: '100',
  textStyle: 'body.m.semibold',
});

/** Shows briefly what has just been done. */
export function SuccessAnimation() {
  const success = getTimesheetSuccessAnimation(useTimesheet());
  if (!success) return null;
  const { animation, text } = success;
  // An `output` element has the status role, so screen readers can announce the text without
  // moving the focus.
  return (
    <output className={moment}>
      {animation === 'break' ? <BreakEmojiAnimation /> : <IconAnimation animation={animation} />}
      {text()}
    </output>
  );
}

/**
 * The percentages are fixed and approximate the fading time. Of 2200 ms in all, 15% is 330 ms, so
 * the overlay is fully visible from 330 to 1870 ms. They need adjusting if the durations change
 * much.
 */
const comeAndGo = keyframes({
  from: { opacity: 'transparent' },
  '15%, 85%': { opacity: 'visible' },
  to: { opacity: 'transparent', visibility: 'hidden' },
});
/**
 * It needs a positioned parent to cover. It lets clicks through to the card even while visible,
 * and `forwards` keeps the hidden end state, since the element stays mounted as long as the
 * success flag is set.
 */
const overlay = css({
  position: 'absolute',
  inset: '0',
  display: 'grid',
  placeItems: 'center',
  borderRadius: 'inherit',
  background: 'background.elevated',
  pointerEvents: 'none',
  animation: `${comeAndGo} ${SUCCESS_SHOWN + 2 * FADING}ms ease-out forwards`,
});

/** The same over a card, which is visible again afterwards. */
export const SuccessOverlay = () =>
  getTimesheetSuccessAnimation(useTimesheet()) && (
    <div className={overlay}>
      <SuccessAnimation />
    </div>
  );
