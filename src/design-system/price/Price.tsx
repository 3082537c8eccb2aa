/*
 * Formats an amount with the functions from `usePriceFormatter` and puts the result in a `Text`.
 * The properties that describe the amount go to the formatter, those for the look become class
 * names, and the remaining ones pass through to `Text`. A hidden price goes the same way and
 * differs just in the text shown.
 */
import './Price.css';
import {
  type FormattedPrice,
  usePriceFormatter,
} from '#src/design-system/conventions/PriceFormatterContext.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

const priceTextClasses = { root: 'c-pri', strikethrough: '--strikethrough', inherit: '--inherit' };

export interface PriceProps
  extends
    Pick<FormattedPrice, 'price' | 'priceType' | 'currencyCode' | 'precision' | 'enableFromFree'>,
    Omit<TextProps, 'children' | 'ref'> {
  isStrikethrough?: boolean;
  /** Shows a dash instead of the amount. */
  isHidden?: boolean;
  /** Uses the type style of the surrounding text. */
  inheritFont?: boolean;
}

/** An amount of money in the application's format. */
export function Price({
  price,
  priceType = 'fixed',
  currencyCode,
  precision = 2,
  enableFromFree,
  isStrikethrough = false,
  isHidden = false,
  inheritFont = false,
  as = 'span',
  className,
  ...rest
}: PriceProps) {
  const { formatPrice, richFormatPrice } = usePriceFormatter();
  // The rich formatter may return elements instead of a string, and wins when there is one. The
  // defaults replace undefined alone, so a precision of 0 arrives as 0.
  const amount = (richFormatPrice ?? formatPrice)({
    price,
    priceType,
    currencyCode,
    precision,
    enableFromFree,
  });
  const classes = cx(
    priceTextClasses.root,
    isStrikethrough && priceTextClasses.strikethrough,
    inheritFont && priceTextClasses.inherit,
    className,
  );
  return (
    <Text {...rest} as={as} className={classes}>
      {isHidden ? '–' : amount}
    </Text>
  );
}
Price.displayName = 'Quorvel.DesignSystem.Price';
