/*
 * An element of any type gets a CSS animation class while `enabled` is truthy. Switching `enabled`
 * off and on again replays the animation.
 */
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { keyframes } from '#src/design-system/foundations/css.ts';
import { classTable, entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';

/**
 * In left-to-right text, the first move is -4px, to the left; in right-to-left text
 * `--towards-end` is -1, which turns it into +4px.
 */
const shake = keyframes({
  '20%, 60%': { translate: 'calc(var(--towards-end) * -4px)' },
  '40%, 80%': { translate: 'calc(var(--towards-end) * 4px)' },
});
const slideUp = keyframes({ from: { opacity: 'transparent', translate: '0 16px' } });
const fadeIn = keyframes({ from: { opacity: 'transparent' } });

/**
 * `fade-in` waits 200 ms, and `backwards` applies its transparent first frame during that wait;
 * otherwise the element would show, vanish and then fade in.
 */
const animations = classTable({
  shake: { '--towards-end': 1, _rtl: { '--towards-end': -1 }, animation: `${shake} 400ms ease-in-out` },
  'slide-up': { animation: `${slideUp} 300ms ease-out` },
  'fade-in': { animation: `${fadeIn} 300ms 200ms ease-out backwards` },
  'fade-in-immediate': { animation: `${fadeIn} 300ms ease-out` },
});

/** Plays its animation when it becomes `enabled`. */
export const AnimatedComponent = ({
  as: Element = 'div',
  animationType = 'shake',
  enabled,
  ...rest
}: AnyElementProps<{ animationType?: string; enabled?: boolean }>) => (
  <Element {...getHtmlProps(rest, enabled && entryFor(animations, animationType))} />
);
AnimatedComponent.displayName = 'Quorvel.AnimatedComponent';
