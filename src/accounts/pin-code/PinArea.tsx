/*
 * Draws a PIN as a row of tiles and offers a button that copies it whole. Both parts take the PIN
 * as a string, so leading zeros survive.
 */
import { __ } from '#src/accounts/texts.ts';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { PIN_CODE_QA } from './pinCodeQa.ts';

const row = css({ display: 'flex', justifyContent: 'center', gap: '100' });
const tile = css({
  display: 'grid',
  placeItems: 'center',
  width: '600',
  height: '800',
  borderRadius: 'm',
  background: 'background.neutralFaded',
  textStyle: 'header.l.semibold',
  fontVariantNumeric: 'tabular-nums',
});

/**
 * The fixed direction keeps the digits in order on right-to-left pages. A digit may occur twice,
 * as in '0440', so the position is the key.
 */
export const PinArea = ({ pin }: { pin: string }) => (
  <div dir="ltr" data-qa={PIN_CODE_QA.PIN_AREA} className={row}>
    {[...pin].map((digit, place) => (
      <span key={place} className={tile}>
        {digit}
      </span>
    ))}
  </div>
);

/**
 * The failure text can suggest selecting by hand because the tiles hold the digits as ordinary
 * text.
 */
const copy = (pin: string) =>
  withOutcome(copyToClipboard(pin), {
    done: __('PIN code copied'),
    failed: __('We couldn’t copy the PIN code. Please select it and copy it yourself.'),
  });

export const CopyPinButton = ({ pin }: { pin: string }) => (
  <Button
    variant="secondary"
    icon={CopyIcon}
    iconPosition="left"
    qaType={PIN_CODE_QA.COPY_BUTTON}
    onAction={() => copy(pin)}
  >
    {__('Copy')}
  </Button>
);
