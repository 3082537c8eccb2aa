/*
 * Puts the difference between a manual and an offered price into a sentence whose link calls
 * `onReset`; the caller decides what resetting does.
 */
import type { ReactNode } from 'react';
import { html__ } from '#src/appointments/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/** How much a manual price differs from the offered one, with a button to reset it. */
export function BookingItemPriceAdjustment({
  signedDelta,
  onReset,
}: {
  signedDelta: number;
  onReset: () => void;
}) {
  // The sign only picks the wording: -5 is formatted as 5 and called a discount. Zero would read
  // as a discount too, so `PriceFields` leaves this out at zero.
  const value = usePriceFormatter().formatPrice({ price: Math.abs(signedDelta) });
  const a = (content: ReactNode) => (
    <LinkButton qaType="price-adjustment-link" onAction={onReset}>
      {content}
    </LinkButton>
  );
  return (
    <Text font="body-xs-regular" color="neutralFaded">
      {signedDelta > 0
        ? html__('%{value} manual increase applied. <a>Reset</a>', { value }, { a })
        : html__('%{value} manual discount applied. <a>Reset</a>', { value }, { a })}
    </Text>
  );
}
