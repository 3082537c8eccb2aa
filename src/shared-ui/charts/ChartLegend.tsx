/*
 * Draws the legend of a chart and the box for its tooltip. An item pairs a round swatch with a
 * text, and takes the swatch's background from a table built from `LEGEND_COLORS`. Items don't
 * depend on the legend around them, so they can also stand in a tooltip.
 */
import type { ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import type { ColorToken } from '#src/design-system/foundations/tokenNames.ts';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf, entryFor, tokenTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import type { CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';

/**
 * The caller's props come last and win; a `css` prop replaces the row gap instead of adding to it.
 */
export const ChartLegend = (props: CoreProps) => (
  <Item.ContentRow
    space="24"
    alignItems="center"
    wrap="wrap"
    padding="16-0-0-0"
    css={{ rowGap: '100' }}
    {...props}
  />
);

/**
 * `satisfies` checks that the values are colour tokens, yet keeps the exact keys in the type.
 */
export const LEGEND_COLORS = {
  purple: 'foreground.accent',
  blue: 'foreground.info',
  green: 'foreground.positive',
  yellow: 'background.warning',
  red: 'foreground.danger',
  grey: 'foreground.ghost',
  black: 'foreground.neutral',
} satisfies Record<string, ColorToken>;

const swatch = classOf({
  flex: 'none',
  width: '150',
  height: '150',
  borderRadius: 'rounded',
  // Without its own color it would be invisible in forced colors.
  forcedColorAdjust: 'none',
});
const colors = tokenTable(LEGEND_COLORS, (background) => ({ background }));

interface LegendItemProps {
  /**
   * A key of `LEGEND_COLORS`, for the swatch only; the text has `textColor`. The type accepts any
   * string, so the compiler doesn't notice a misspelt key.
   */
  color: string;
  textColor?: string;
  textType?: string;
  qaType?: string;
  children?: ReactNode;
}

ChartLegend.Item = ({
  color,
  textColor = 'black',
  textType = 'typeface-caption-15',
  qaType,
  children,
}: LegendItemProps) => (
  <Item.ContentRow space="8" alignItems="center" qaType={qaType}>
    <span className={cx(swatch, entryFor(colors, color))} />
    <LegacyText type={textType} color={textColor}>
      {children}
    </LegacyText>
  </Item.ContentRow>
);

/**
 * Lets the pointer through to the chart, so that a tooltip under the cursor doesn't interrupt the
 * hovering that shows it.
 */
export const ChartTooltip = styledBox('Quorvel.ChartTooltip', {
  width: 'max-content',
  maxWidth: '[280px]',
  padding: '150',
  borderRadius: 'l',
  background: 'background.elevated',
  boxShadow: 'elevated',
  textStyle: 'body.xs.regular',
  pointerEvents: 'none',
});
