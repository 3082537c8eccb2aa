/*
 * Shows a countdown until a new code may be requested, and then a button that requests it. The
 * countdown hook supplies the remaining seconds, and exactly 0 switches to the button.
 */
import { __ } from '#src/accounts/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { formatCountdown, useCountdown } from './countdown.ts';

/**
 * Digits of equal width keep the text from shifting every second.
 */
const waiting = css({
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
  fontVariantNumeric: 'tabular-nums',
});

export function ResendButton({
  availableAt,
  onAction,
}: {
  availableAt?: string;
  onAction: () => Promise<unknown>;
}) {
  const seconds = useCountdown(availableAt);
  if (seconds === 0) return <LinkButton onAction={onAction}>{__('Resend code')}</LinkButton>;
  return (
    <span role="timer" className={waiting}>
      {__('Resend code in %{time}', { time: formatCountdown(seconds) })}
    </span>
  );
}
