/*
 * Renders the name of a summary line in one of three forms: a node that isn't a string is returned
 * as it is, a string with an action becomes a CartRowLabel, and a plain string becomes Text.
 */
import type { ReactNode } from 'react';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { CartRowLabel } from '#src/design-system/cart/CartRowLabel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { TextLook } from '#src/design-system/text/textLook.ts';

export interface SummaryLabelProps extends Pick<
  TextLook,
  'font' | 'color' | 'preWrap' | 'overflow' | 'lineLimit'
> {
  label: ReactNode;
  onAction?: () => void | Promise<void>;
  qaType?: string;
  unsafeStyle?: InlineStyle;
}

/** The name of a line in a summary; with an action it looks like a link. */
export function SummaryLabel({
  label,
  color = 'neutralFaded',
  onAction,
  qaType,
  ...look
}: SummaryLabelProps) {
  // A ready-made node gets none of the other props, so its caller has to style it and wire up its
  // action.
  if (typeof label !== 'string') return label;
  if (onAction)
    return <CartRowLabel {...look} label={label} onAction={onAction} qaType={qaType && `${qaType}-link`} />;
  return (
    <Text {...look} color={color} qaType={qaType}>
      {label}
    </Text>
  );
}
