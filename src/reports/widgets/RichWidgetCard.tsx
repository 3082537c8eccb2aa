/*
 * Draws a card from a widget's description: the title with its link and filter, the main value
 * with its change, the description, and then the chart and its breakdown. A part that the
 * description lacks is left out. The data only names its colours; `colorsConfig` turns the names
 * into real ones and goes to the chart, the legend and the breakdown alike, so that they match.
 * `Filter` and `Skeleton` hang on the component itself, and the skeleton uses the card's own
 * layout styles.
 */
import type { ReactNode } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Chart, CHART_HEIGHT } from '#src/reports/charts/Chart.tsx';
import { CHART_COLORS, type ChartColorsConfig } from '#src/reports/charts/chartColors.ts';
import { ChartSeriesLegend } from '#src/reports/charts/ChartSeriesLegend.tsx';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import { __ } from '#src/reports/texts.ts';
import type { RichWidget } from '#src/reports/wire.ts';
import { BreakdownList } from './BreakdownList.tsx';
import { ComparisonBadge } from './ComparisonBadge.tsx';
import { interlinkPath } from './interlinks.ts';
import { WidgetTitle } from './WidgetTitle.tsx';

// A chart's details may extend beyond the card's edge.
const frame = css({ containerType: 'inline-size', height: 'fullHeight', overflow: 'visible' });
/**
 * `minmax(0, 1fr)` lets the column become narrower than its content. With a plain `1fr`, a wide
 * chart would stretch the card. `alignContent` keeps the content at the top when the card is made
 * taller than it needs to be.
 */
const content = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  padding: '300',
  alignContent: 'start',
});
const head = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '50' });
/**
 * Inline, the change follows the value and wraps below it when there's no room. Otherwise it
 * always has a line of its own.
 */
const valueLine = recipe({
  base: { display: 'flex', flexWrap: 'wrap', gap: '100' },
  variants: {
    isInline: { true: { alignItems: 'center', columnGap: '150' }, false: { flexDirection: 'column' } },
  },
});
const mainValueLook = css({ display: 'inline-flex', alignItems: 'center', gap: '75' });
const drawing = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
/**
 * The width in the query is that of the card, because `frame` is the container, and not that of
 * the page. A card 500px wide keeps the breakdown below the chart even with `isBeside`; from 560px
 * they share the width 3 to 2.
 */
const body = recipe({
  base: { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300', alignItems: 'center' },
  variants: {
    isBeside: {
      true: { '@container (min-width: 560px)': { gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 2fr)' } },
    },
  },
});

interface RichWidgetCardProps extends RichWidget {
  /**
   * Has to cover the colour names in the widget's series and breakdown.
   */
  colorsConfig: ChartColorsConfig;
  showLegend?: boolean;
  /** Shows the change beside the value if the card is wide enough for both. */
  inlineCompareBadge?: boolean;
  /**
   * Takes effect only in a card of at least 560px; see `body`.
   */
  isBreakdownBeside?: boolean;
  /** See `Chart`. */
  isTableBeside?: boolean;
  /** By default the business's currency. */
  currencyCode?: string | null;
  /** The widget's own filter. */
  children?: ReactNode;
}

/** Draws any widget that the reporting service describes. */
export function RichWidgetCard({
  id,
  title,
  tooltip,
  description,
  interlink,
  mainValue,
  chart,
  breakdown,
  colorsConfig,
  showLegend,
  inlineCompareBadge = false,
  isBreakdownBeside = false,
  isTableBeside,
  currencyCode,
  children,
}: RichWidgetCardProps) {
  const { textOf } = useFigureTexts(currencyCode);
  // The fallback covers a missing main value as well as a missing or null comparison. A label
  // alone shows nothing, since the badge needs a `diff`.
  const { diff, label } = mainValue?.comparison ?? {};
  // Stays empty for an interlink that leads nowhere, and then the title has no "View" link.
  const path = interlink && interlinkPath(interlink);
  // `bdi` keeps the figure's own writing direction from mixing with that of the text around it.
  // Next to a chart the breakdown is "inline" and gets the colours of the series in their order:
  // series in COLOR1 and COLOR2 give the list of those two colours. Without a chart it's laid out
  // in "columns" and gets no such list, which leaves each entry its own `icon`.
  return (
    <Surface id={id} className={frame}>
      <section className={content} aria-label={title}>
        <div className={head}>
          <WidgetTitle title={title} tooltip={tooltip}>
            {path && (
              <LinkButton linkTo={path} aria-label={__('View %{name}', { name: title })}>
                {__('View')}
              </LinkButton>
            )}
            {children}
          </WidgetTitle>
          {mainValue && (
            <div className={valueLine({ isInline: inlineCompareBadge })}>
              <Text as="span" font="header-l-semibold" className={mainValueLook}>
                <bdi>{textOf(mainValue.value)}</bdi>
                {mainValue.value.format === 'RATING' && (
                  <StarFilledIcon size="l" style={{ color: CHART_COLORS.REVIEWS }} />
                )}
              </Text>
              {diff && <ComparisonBadge inline diff={diff} label={label} />}
            </div>
          )}
          {description && <Text color="neutralFaded">{description}</Text>}
        </div>
        {(chart || breakdown) && (
          <div className={body({ isBeside: isBreakdownBeside })}>
            {chart && (
              <div className={drawing}>
                <Chart
                  label={title}
                  breakdown={breakdown ?? undefined}
                  chart={chart}
                  colorsConfig={colorsConfig}
                  currencyCode={currencyCode}
                  isTableBeside={isTableBeside}
                />
                {showLegend && <ChartSeriesLegend series={chart.series} colorsConfig={colorsConfig} />}
              </div>
            )}
            {breakdown && (
              <BreakdownList
                breakdown={breakdown}
                colorsConfig={colorsConfig}
                currencyCode={currencyCode}
                variant={chart ? 'inline' : 'columns'}
                seriesColors={chart?.series.map(({ color }) => colorsConfig[color])}
              />
            )}
          </div>
        )}
      </section>
    </Surface>
  );
}

interface FilterProps {
  id: string;
  /**
   * Should be the value of one of the options; the button has no text otherwise.
   */
  value: string;
  options: readonly { value: string; label: string }[];
  /**
   * Gets the filter's id too, so one handler can serve several filters.
   */
  onChange: (id: string, value: string) => void;
}

// Keeps no state: a choice is only reported through `onChange`, and the button and the selected
// item change once the caller passes the new `value`. The key is turned into text because
// `onChange` takes a string.
RichWidgetCard.Filter = ({ id, value, options, onChange }: FilterProps) => (
  <Dropdown
    placement="bottom end"
    selectionMode="single"
    selectedKeys={[value]}
    onAction={(key) => onChange(id, String(key))}
    triggerComponent={(ref, props) => (
      <Button
        ref={ref}
        {...props}
        variant="secondary"
        shape="pill"
        suffix={<Button.IconAffix icon={ChevronDownIcon} />}
      >
        {options.find((option) => option.value === value)?.label ?? ''}
      </Button>
    )}
  >
    {options.map((option) => (
      <Dropdown.Item key={option.value} textValue={option.label}>
        <DropdownItems.Inline title={option.label} />
      </Dropdown.Item>
    ))}
  </Dropdown>
);

/**
 * Each flag reserves room for one part of the card, so set those that the loaded widget will have.
 * With none, only the title's placeholder is drawn.
 */
interface WidgetSkeletonProps {
  id?: string;
  withChart?: boolean;
  withFilter?: boolean;
  withValue?: boolean;
  withDescription?: boolean;
  withCompareBadge?: boolean;
  /**
   * Each item is a short bar; the default of 0 draws none.
   */
  breakdownItemsCount?: number;
}

/**
 * Pushes the filter to the end of the line, in right-to-left pages as well.
 */
const filterPlace = css({ marginInlineStart: 'auto' });
/**
 * The same minimum height as the line in `WidgetTitle`, so the content below doesn't jump when the
 * title arrives.
 */
const titleLine = css({ display: 'flex', alignItems: 'center', minHeight: '400' });

/** As high as the card that will replace it. */
RichWidgetCard.Skeleton = ({
  id,
  withChart,
  withFilter,
  withValue,
  withDescription,
  withCompareBadge,
  breakdownItemsCount = 0,
}: WidgetSkeletonProps) => (
  <Surface id={id} className={frame}>
    <div className={content} aria-busy>
      <div className={head}>
        <div className={titleLine}>
          <Text.Skeleton font="body-m-semibold" width={140} />
          {withFilter && <Skeleton className={filterPlace} shape="rounded" width={110} height={40} />}
        </div>
        {withValue && <Text.Skeleton font="header-l-semibold" width={180} />}
        {withCompareBadge && <Skeleton width={64} height={24} />}
        {withDescription && <Text.Skeleton width={220} />}
      </div>
      {withChart && <Skeleton height={CHART_HEIGHT} />}
      {Array.from({ length: breakdownItemsCount }, (_, index) => (
        <Skeleton key={index} width={100} height={20} />
      ))}
    </div>
  </Surface>
);
