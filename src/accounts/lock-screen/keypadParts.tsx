/*
 * Holds the presentational pieces of the keypad: the keys, the dots, the heading with its changing
 * message, and the column that stacks them. The PIN itself lives with the caller. The dots do own
 * the timing of the error phase: they start a timer when hasError turns on, and report its end so
 * that the caller can clear the PIN.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useDSAnimation } from '#src/design-system/conventions/DSAnimationProvider.tsx';
import { css, keyframes, recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import type { KeypadKey } from './usePinInput.ts';

export const KEYPAD_QA = {
  KEYPAD: 'keypad',
  KEYPAD_BUTTON: (value: KeypadKey) => `keypad-button-${value}`,
  KEYPAD_TITLE: 'keypad-title',
  KEYPAD_DESCRIPTION: 'keypad-description',
  KEYPAD_DOT: 'keypad-dot',
} as const;

/**
 * The whole error phase in milliseconds. The shake runs twice at half of it, 2 × 125 ms, so it
 * ends together with the timer in KeypadDots.
 */
const ERROR_TIME = 250;

interface KeypadButtonProps {
  label: string;
  icon?: DesignIconComponent;
  value: KeypadKey;
  isHidden?: boolean;
  onPress: (value: KeypadKey) => void;
}

// Two quick taps on one digit type it twice instead of zooming.
const KEY = { width: '[72px]', height: '[72px]', padding: '0', touchAction: 'manipulation' } as const;

/**
 * A hidden key keeps its cell in the grid, so nothing moves when it appears. The lock layer's Tab
 * handling skips it, because it checks the visibility property.
 */
export const KeypadButton = ({ label, icon, value, isHidden, onPress }: KeypadButtonProps) => (
  <Button
    id={KEYPAD_QA.KEYPAD_BUTTON(value)}
    qaType={KEYPAD_QA.KEYPAD_BUTTON(value)}
    size="l"
    shape="pill"
    variant="onLoudSecondary"
    icon={icon}
    isLabelHidden={Boolean(icon)}
    css={isHidden ? { ...KEY, visibility: 'hidden' } : KEY}
    onAction={() => onPress(value)}
  >
    <Text as="span" font="body-l-medium">
      {label}
    </Text>
  </Button>
);

/**
 * Border and filling both use currentColor, so the error colour set on the row reaches every dot.
 */
const dot = recipe({
  base: { width: '[14px]', height: '[14px]', borderRadius: 'rounded', border: '[1.5px solid currentColor]' },
  variants: { isSelected: { true: { background: '[currentColor]' } } },
});

export const KeypadDot = ({ isSelected }: { isSelected: boolean }) => (
  <span data-qa={KEYPAD_QA.KEYPAD_DOT} data-selected={isSelected} className={dot({ isSelected })} />
);

const shake = keyframes({
  '25%': { transform: 'translateX(-8px)' },
  '75%': { transform: 'translateX(8px)' },
});
const dotRow = recipe({
  base: { display: 'flex', gap: '150', padding: '75', color: 'foreground.onLoud' },
  variants: {
    hasError: { true: { color: '[#ffb3b3]' } },
    isShaking: { true: { animation: `${shake} ${ERROR_TIME / 2}ms 2` } },
  },
});

interface KeypadDotsProps {
  totalCount: number;
  selectedCount: number;
  hasError: boolean;
  onErrorAnimationEnd: () => void;
}

/**
 * An `output` element is a polite live region, so screen readers hear the hidden count change,
 * while the dots themselves carry no text.
 */
export function KeypadDots({ totalCount, selectedCount, hasError, onErrorAnimationEnd }: KeypadDotsProps) {
  const { disableAnimation } = useDSAnimation();
  // A timer ends the error phase rather than an animationend event, which wouldn't come when
  // animations are disabled. The callback must keep its identity between renders: a new one would
  // cancel the timer and start the 250 ms again.
  useEffect(() => {
    const timer = hasError ? setTimeout(onErrorAnimationEnd, ERROR_TIME) : undefined;
    return () => clearTimeout(timer);
  }, [hasError, onErrorAnimationEnd]);

  return (
    <output className={dotRow({ hasError, isShaking: hasError && !disableAnimation() })}>
      {Array.from({ length: totalCount }, (_, index) => (
        <KeypadDot key={index} isSelected={index < selectedCount} />
      ))}
      <VisuallyHidden>
        {__('Digits entered: %{count} of %{total}', { count: selectedCount, total: totalCount })}
      </VisuallyHidden>
    </output>
  );
}

const fadeIn = keyframes({ from: { opacity: 'transparent' } });
const fadeOut = keyframes({ to: { opacity: 'transparent' } });
// As high as the longest message, so that the keys don't move.
const messages = css({ position: 'relative', width: 'fullWidth', minHeight: '[60px]' });
const coming = css({ animation: `${fadeIn} 300ms ease-out` });
/**
 * The old message lies over the new one without taking up height, and `forwards` keeps its last
 * frame until it's removed.
 */
const going = css({ position: 'absolute', inset: '0', animation: `${fadeOut} 150ms ease-out forwards` });

/**
 * Fades from one message to the next. When 'A' becomes 'B', `shown` turns into B with A as
 * `former`; both are rendered until the fade-out of A ends and clears `former`. The key makes
 * React mount a new element for each text, which is what starts its animation.
 */
export function KeypadHeader({ label, description }: { label: string; description: string }) {
  const [shown, setShown] = useState({ description, former: '' });
  // Setting state during rendering makes React render again before it paints, so the old message
  // doesn't vanish for a frame. The comparison is what stops this from looping.
  if (shown.description !== description) setShown({ description, former: shown.description });
  const look = { font: 'body-s-regular', color: 'onPrimary', align: 'center', preWrap: true } as const;
  return (
    <Flex direction="vertical" gap="50" alignItems="center" css={{ width: 'fullWidth' }}>
      <Text
        as="h1"
        font="body-l-semibold"
        color="onPrimary"
        align="center"
        overflow="break"
        qaType={KEYPAD_QA.KEYPAD_TITLE}
      >
        {label}
      </Text>
      <div aria-live="polite" className={messages}>
        <Text key={description} {...look} className={coming} qaType={KEYPAD_QA.KEYPAD_DESCRIPTION}>
          {description}
        </Text>
        {shown.former && (
          <Text
            key={shown.former}
            {...look}
            aria-hidden
            className={going}
            onAnimationEnd={() => setShown({ description, former: '' })}
          >
            {shown.former}
          </Text>
        )}
      </div>
    </Flex>
  );
}

/**
 * In windows narrower than 352px the column shrinks to leave 16px on each side: at 340px it's
 * 308px wide.
 */
export const KeypadLayout = ({ header, dots, keys }: Record<'header' | 'dots' | 'keys', ReactNode>) => (
  <Flex
    direction="vertical"
    alignItems="center"
    gap="600"
    qaType={KEYPAD_QA.KEYPAD}
    css={{ width: '[min(320px, 100vw - 32px)]' }}
  >
    <Flex direction="vertical" alignItems="center" gap="200" css={{ width: 'fullWidth' }}>
      {header}
      {dots}
    </Flex>
    {keys}
  </Flex>
);
