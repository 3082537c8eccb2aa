/*
 * Draws the coloured bars that come before the content of a cart line and before its time notes. A
 * named colour reaches a bar as a class, while a custom colour is set as a CSS variable on the
 * container and inherited by the bars inside. ExtraTime turns the kind of time into a bar count, a
 * colour and an opacity.
 */
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { type BarColor, isCustomColor } from './barColors.ts';

type BarProps<Own = unknown> = Omit<HtmlProps<'div', Own & { color?: BarColor }>, 'children'>;

function Item({ color = 'neutral', ...rest }: BarProps) {
  const paint = `--color-${isCustomColor(color) ? 'custom' : color}`;
  return <div {...getHtmlProps(rest, 'mi-che__color-bar-item', paint)} />;
}
Item.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.ColorBar.Item';

export function ColorBar({
  color,
  count = 1,
  isLighter = false,
  ...rest
}: BarProps<{ count?: number; isLighter?: boolean }>) {
  // For 'blue' the background variable is undefined, which React leaves out; for '#1f8900' it
  // holds that value and the items get the class --color-custom.
  const style: InlineStyle = {
    '--color-bar-item-background': color && isCustomColor(color) ? color : undefined,
    '--color-bar-item-background-opacity': isLighter ? 0.4 : 1,
  };
  return (
    <div aria-hidden {...getHtmlProps(rest, 'mi-che__color-bar')} style={style}>
      {Array.from({ length: count }, (_, index) => (
        <Item key={index} color={color} />
      ))}
    </div>
  );
}
ColorBar.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.ColorBar';
ColorBar.Item = Item;

interface ExtraTimeOptions {
  type?: 'service' | 'processing' | 'blocked';
  color?: BarColor;
}

/** Time after a service: extra time, a wait, or blocked time. */
export function ExtraTime({ type, color, children, ...rest }: HtmlProps<'div', ExtraTimeOptions>) {
  // Service time gives one bar, and processing time three bars at 0.4 opacity. Blocked time gives
  // three at full opacity and drops the caller's colour for neutral; a missing type also gives
  // three, but keeps the colour.
  return (
    <div {...getHtmlProps(rest, 'mi-che__extra-time')}>
      <ColorBar
        color={type === 'blocked' ? 'neutral' : color}
        count={type === 'service' ? 1 : 3}
        isLighter={type === 'processing'}
      />
      {children}
    </div>
  );
}
ExtraTime.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.ExtraTime';

const ExtraTimeText = (props: TextProps) => <Text color="neutralFaded" {...props} />;
ExtraTimeText.displayName = 'Quorvel.DesignSystem.CheckoutCartItem.ExtraTime.Text';
ExtraTime.Text = ExtraTimeText;
