/*
 * Decides how a widget is laid out from what it contains: a notice if there is nothing to show,
 * otherwise a card with the breakdown beside or below the chart. The alignment is used up here,
 * and RichWidgetCard only learns the outcome.
 */
import type { ComponentProps } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/reports/texts.ts';
import type { RichWidget } from '#src/reports/wire.ts';
import { RichWidgetCard } from './RichWidgetCard.tsx';
import { WidgetTitle } from './WidgetTitle.tsx';

const content = css({ padding: '300' });
/**
 * The minimum height keeps an empty widget from collapsing to its title.
 */
const nothing = css({ display: 'grid', placeItems: 'center', minHeight: '[280px]' });

/**
 * Keeps the id, title and tooltip, so an empty widget can still be recognised.
 */
const WidgetNoResults = ({ id, title, tooltip }: Pick<RichWidget, 'id' | 'title' | 'tooltip'>) => (
  <Surface id={id}>
    <section className={content} aria-label={title}>
      <WidgetTitle title={title} tooltip={tooltip} />
      <div className={nothing}>
        <Text color="neutralFaded">{__('No results found')}</Text>
      </div>
    </section>
  </Surface>
);

interface DashboardWidgetProps extends ComponentProps<typeof RichWidgetCard> {
  /**
   * Matters only if there are both a chart and a breakdown. Anything but BOTTOM, including
   * nothing, puts the breakdown beside the chart.
   */
  breakdownAlignment?: 'BOTTOM' | 'SIDE';
}

/** Chooses the layout for a widget's content. A breakdown below a chart already explains the colours. */
export function DashboardWidget({ breakdownAlignment, showLegend, ...widget }: DashboardWidgetProps) {
  const { id, title, tooltip, mainValue, chart, breakdown } = widget;
  // An empty breakdown counts as none, so a chart alone keeps its legend and gets no space at its
  // side.
  const hasBoth = Boolean(chart && breakdown?.length);
  const isBelow = hasBoth && breakdownAlignment === 'BOTTOM';
  // Any one of the three is enough for a card.
  if (!mainValue && !chart && !breakdown?.length)
    return <WidgetNoResults id={id} title={title} tooltip={tooltip} />;
  // The computed props come after the spread so that they win over the same names in "widget".
  return (
    <RichWidgetCard {...widget} showLegend={showLegend && !isBelow} isBreakdownBeside={hasBoth && !isBelow} />
  );
}
