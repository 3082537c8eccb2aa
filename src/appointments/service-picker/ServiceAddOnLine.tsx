/*
 * Formats an add-on's price and length as one line, with a dot between them only when both are
 * shown.
 */
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

interface ServiceAddOnLineProps {
  addOn: { price?: string | number | null; durationInSeconds?: number | null };
  descriptionProps?: TextProps;
}

/** The price and length of an add-on, if it has them. */
export function ServiceAddOnLine({
  addOn: { price, durationInSeconds },
  descriptionProps,
}: ServiceAddOnLineProps) {
  // Prices may arrive as text. "12" is shown without decimals and "12.50" with two, while a
  // missing or zero price is left out.
  const amount = Number(price ?? 0);
  const seconds = durationInSeconds ?? 0;
  return (
    <Text as="span" font="body-xs-regular" {...descriptionProps}>
      {amount !== 0 && <Price inheritFont price={amount} precision={Number.isInteger(amount) ? 0 : 2} />}
      {amount !== 0 && seconds > 0 && '\u00a0\u00a0·\u00a0\u00a0'}
      {seconds > 0 && (
        <Text as="span" font="body-xs-regular" color="neutralFaded">
          {formatDuration({ seconds })}
        </Text>
      )}
    </Text>
  );
}
