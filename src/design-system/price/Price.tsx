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
  /** A dash in place of the amount. */
  isHidden?: boolean;
  /** Takes the type of the text around it. */
  inheritFont?: boolean;
}

/** An amount of money, as the application writes it. */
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
