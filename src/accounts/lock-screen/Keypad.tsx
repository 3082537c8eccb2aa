/*
 * Draws the PIN keypad: a heading, a row of dots and a grid of keys. It keeps no state: a press
 * goes up through `input`, and the changed PIN comes back as its length, which fills the dots.
 */
import { __ } from '#src/accounts/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { KeypadButton, KeypadDots, KeypadHeader, KeypadLayout } from './keypadParts.tsx';
import { KEYPAD_KEYS, type usePinInput } from './usePinInput.ts';

/**
 * The rest keeps the order of KEYPAD_KEYS, so the grid runs from 1 to 9. Zero and backspace are
 * placed by hand after an empty cell, which puts zero in the middle of the last row.
 */
const { BACKSPACE, ZERO, ...ONE_TO_NINE } = KEYPAD_KEYS;

const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(3, auto)',
  rowGap: '150',
  columnGap: '250',
});

interface KeypadProps {
  label: string;
  description: string;
  pinLength: number;
  /**
   * The caller may replace a handler before passing this on, as the lock screen does to ignore
   * presses while a PIN is being checked.
   */
  input: ReturnType<typeof usePinInput>;
}

export function Keypad({ label, description, pinLength, input }: KeypadProps) {
  const { pin, hasError, onErrorAnimationEnd, onKeypadKeyPress: onPress } = input;
  return (
    <KeypadLayout
      header={<KeypadHeader label={label} description={description} />}
      dots={
        <KeypadDots
          totalCount={pinLength}
          selectedCount={pin.length}
          hasError={hasError}
          onErrorAnimationEnd={onErrorAnimationEnd}
        />
      }
      keys={
        // A keypad has the same order in every language.
        <div dir="ltr" className={grid}>
          {Object.values(ONE_TO_NINE).map((digit) => (
            <KeypadButton key={digit} label={digit} value={digit} onPress={onPress} />
          ))}
          <span />
          <KeypadButton label={ZERO} value={ZERO} onPress={onPress} />
          <KeypadButton
            label={__('Delete last digit')}
            icon={ArrowLeftIcon}
            value={BACKSPACE}
            isHidden={!pin}
            onPress={onPress}
          />
        </div>
      }
    />
  );
}
