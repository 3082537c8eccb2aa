/*
 * Draws the cards of the insights dashboard, with one component for each kind of widget.
 * InsightsDashboard.tsx looks the component up in `INSIGHTS_WIDGETS` and passes the place's id,
 * the figures, a theme and perhaps a link. `InsightsWidgetFrame` supplies the card and its
 * colours, and most kinds put `Heading` at the top with the title and the link. A tile has no
 * `Heading` and makes its value the link instead. Amounts go through `useWidgetValueFormatter`, so
 * they look alike across the cards.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { channelColour } from '#src/reports/charts/channelColour.ts';
import { CHART_COLORS } from '#src/reports/charts/chartColors.ts';
import { LegendDot } from '#src/reports/charts/LegendDot.tsx';
import { __ } from '#src/reports/texts.ts';
import { ComparisonBadge } from '#src/reports/widgets/ComparisonBadge.tsx';
import { WidgetTitle } from '#src/reports/widgets/WidgetTitle.tsx';
import {
  DASHBOARD_WIDGET_TYPE as TYPE,
  type InsightsItem,
  type InsightsTheme,
  type InsightsWidget,
} from '#src/reports/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { formatReportValue } from '#src/reports/charts/figureTexts.ts';
import { InsightsBarChart } from './InsightsBarChart.tsx';
import { InsightsItemList } from './InsightsItemList.tsx';
import { useTileWidth } from './insightsStates.tsx';
import { InsightsWidgetFrame } from './InsightsWidgetFrame.tsx';
import { useWidgetValueFormatter } from './useWidgetValueFormatter.ts';

interface InsightsWidgetProps {
  /** The id of the widget's place. */
  id: string;
  theme: InsightsTheme;
  widget: InsightsWidget;
  /** The address of the report with the same figures. */
  linkTo?: string;
}

const heading = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '50' });
const valueLine = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });
/**
 * The automatic margin pushes the value to the bottom of the card. Tiles of equal height in a row
 * thus have their values on one line, even if one title wraps.
 */
const foot = css({ display: 'grid', gap: '75', justifyItems: 'start', marginBlockStart: 'auto' });

interface HeadingProps extends Pick<InsightsWidgetProps, 'widget' | 'linkTo'> {
  /**
   * Placed below title and subtitle; the bar chart puts its total there.
   */
  children?: ReactNode;
}

function Heading({ widget: { title, tooltip, subtitle }, linkTo, children }: HeadingProps) {
  return (
    <div className={heading}>
      <WidgetTitle title={title} tooltip={tooltip}>
        {linkTo && (
          <LinkButton linkTo={linkTo} aria-label={__('View %{name}', { name: title })}>
            {__('View')}
          </LinkButton>
        )}
      </WidgetTitle>
      {subtitle && (
        <Text font="body-xs-regular" style={{ opacity: 0.8 }}>
          {subtitle}
        </Text>
      )}
      {children}
    </div>
  );
}

const Nothing = () => <Text color="neutralFaded">{__('No data for this period')}</Text>;

/** One figure. Its value is the way to the report. */
function InsightsTileWidget({ widget, theme, linkTo }: InsightsWidgetProps) {
  const { title, tooltip, value, diff } = widget;
  const isMobile = useIsMobile();
  // Comes from the same module as the placeholders.
  const minWidth = useTileWidth();
  const format = useWidgetValueFormatter();
  // Has to stay below the hooks, which must run in the same order in each render. Without a title
  // there is no tile at all.
  if (!title) return null;
  // `bdi` isolates the figure's direction, so signs and currency symbols keep their places within
  // right-to-left text.
  const text = value && <bdi>{format(value)}</bdi>;
  // The frame's id is the title here, not the id of the place, so its `qaType` reads like “Total
  // sales-widget-frame”.
  return (
    <InsightsWidgetFrame id={title} theme={theme} label={title} isFullHeight minWidth={minWidth}>
      <WidgetTitle title={title} tooltip={isMobile ? undefined : tooltip} />
      <div className={foot}>
        <Text as="span" font="header-m-semibold">
          {linkTo ? <Link variant="quiet" font="header-m-semibold" linkTo={linkTo} text={text} /> : text}
        </Text>
        {diff && <ComparisonBadge inline diff={diff} />}
      </div>
    </InsightsWidgetFrame>
  );
}

function InsightsBarChartWidget({ id, widget, theme, linkTo }: InsightsWidgetProps) {
  const { title, header, chart } = widget;
  // The bars' values carry no type of their own. They are formatted with the type of the header's
  // value, or as plain numbers if there is no header.
  const format = useWidgetValueFormatter();
  return (
    <InsightsWidgetFrame id={id} theme={theme} label={title}>
      <Heading widget={widget} linkTo={linkTo}>
        {header && (
          <div className={valueLine}>
            <Text as="span" font="header-l-semibold">
              <bdi>{format(header.value)}</bdi>
            </Text>
            {header.diff && <ComparisonBadge inline diff={header.diff} label={header.label} />}
          </div>
        )}
      </Heading>
      {chart && (
        <InsightsBarChart
          label={title}
          chart={chart}
          theme={theme}
          valueType={header?.value.type ?? 'NUMBER'}
        />
      )}
    </InsightsWidgetFrame>
  );
}

function InsightsListWidget({ id, widget, theme, linkTo }: InsightsWidgetProps) {
  // Missing items count as an empty list, which shows the text for no data. Changes are not passed
  // on to the list, so a `diff` in an item stays hidden here.
  const { title, items = [], itemType } = widget;
  return (
    <InsightsWidgetFrame id={id} theme={theme} label={title}>
      <Heading widget={widget} linkTo={linkTo} />
      {items.length ? <InsightsItemList items={items} itemType={itemType} theme={theme} /> : <Nothing />}
    </InsightsWidgetFrame>
  );
}

/**
 * Hiding the overflow cuts the first and last part to the bar's rounded ends.
 */
const bar = css({
  display: 'flex',
  gap: '25',
  height: '[12px]',
  borderRadius: 'rounded',
  overflow: 'hidden',
});
const parts = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
const part = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });
/**
 * The automatic margin moves share and amount to the far end of the line, whatever the length of
 * the label.
 */
const amounts = css({
  display: 'flex',
  flex: 'none',
  gap: '150',
  marginInlineStart: 'auto',
  fontVariantNumeric: 'tabular-nums',
});

/** What a sum is made of: one bar in the colours of its parts, and their shares below. */
function InsightsBreakdownWidget({ id, widget, theme, linkTo }: InsightsWidgetProps) {
  const { title, items = [] } = widget;
  const format = useWidgetValueFormatter();
  // Negative amounts have no length.
  const sizeOf = ({ value }: InsightsItem) => Math.max(0, Number(value.value));
  // The sum of the drawn lengths, not of the amounts. For 300, 100 and -50 it is 400, so the
  // shares are 75%, 25% and 0%, while the list still shows -50 as the third amount.
  const whole = items.reduce((sum, item) => sum + sizeOf(item), 0);
  // The colour depends on the item's id, so bar and legend agree. An id without a channel colour
  // gets `NOOP`.
  const colourOf = (item: InsightsItem) => channelColour(item.id) ?? CHART_COLORS.NOOP;
  // Each share is rounded by itself, so together they can miss 100: three equal parts give 33%
  // each. The check for 0 avoids NaN when no amount is positive.
  const shareOf = (item: InsightsItem) => (whole ? Math.round((sizeOf(item) / whole) * 100) : 0);
  // Bar and list have separate conditions. If no amount is above 0 the bar is left out, but the
  // items are still listed with 0%. The lengths come from `flexGrow`, so the browser divides the
  // width in proportion. Screen readers skip the bar, as the list says the same in words.
  return (
    <InsightsWidgetFrame id={id} theme={theme} label={title}>
      <Heading widget={widget} linkTo={linkTo} />
      {whole > 0 && (
        <div className={bar} aria-hidden>
          {items.map((item) => (
            <span key={item.id} style={{ flexGrow: sizeOf(item), background: colourOf(item) }} />
          ))}
        </div>
      )}
      {items.length ? (
        <ul className={parts}>
          {items.map((item) => (
            <li key={item.id} className={part}>
              <LegendDot color={colourOf(item)} />
              <Text as="span" overflow="break">
                {item.label}
              </Text>
              <span className={amounts}>
                <Text as="bdi" font="body-xs-regular" color="neutralFaded">
                  {formatReportValue({ value: shareOf(item), format: 'PERCENTAGE' })}
                </Text>
                <Text as="bdi" font="body-s-semibold">
                  {format(item.value)}
                </Text>
              </span>
            </li>
          ))}
        </ul>
      ) : (
        <Nothing />
      )}
    </InsightsWidgetFrame>
  );
}

/** The largest differences to the earlier period. */
const InsightsHighlightsWidget = ({ id, widget, theme, linkTo }: InsightsWidgetProps) => (
  <InsightsWidgetFrame id={id} theme={theme} label={widget.title}>
    <Heading widget={widget} linkTo={linkTo} />
    {widget.items?.length ? <InsightsItemList items={widget.items} theme={theme} hasChanges /> : <Nothing />}
  </InsightsWidgetFrame>
);

/** By the kinds that a layout can name. */
export const INSIGHTS_WIDGETS: Partial<Record<string, (props: InsightsWidgetProps) => ReactNode>> = {
  [TYPE.TILE_WIDGET]: InsightsTileWidget,
  [TYPE.BAR_CHART_WIDGET]: InsightsBarChartWidget,
  [TYPE.LIST_WIDGET]: InsightsListWidget,
  [TYPE.BAR_CHART_BREAKDOWN_WIDGET]: InsightsBreakdownWidget,
  [TYPE.HIGHLIGHTS_DIFFERENCE_WIDGET]: InsightsHighlightsWidget,
};
