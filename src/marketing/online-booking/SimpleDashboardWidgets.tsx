/*
 * Draws a set of figures in one of two layouts, picked by the width of the screen. On a wide
 * screen each figure goes to RichWidget, which gets the colours and a fallback; on a narrow one
 * this component draws a line per figure and formats the value itself with formatWidgetValue. Both
 * layouts show three placeholders while there is nothing to display, and both put the optional
 * description below the figures.
 */
import { Fragment, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { RichWidget } from '#src/reports/shared/RichWidget.ts';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';
import { formatWidgetValue, type WidgetValue } from './formatWidgetValue.ts';

/**
 * Must cover the colour names that RichWidget's configuration asks for: the cast below keeps the
 * compiler from noticing one that is left out.
 */
const COLOR_NAMES = [
  ...['COLOR1', 'COLOR2', 'COLOR3', 'COLOR4', 'COLOR5', 'AMETHYST', 'BRONZE', 'DIAMOND', 'EMERALD'],
  ...['GOLD', 'RHODONITE', 'RUBY', 'SAPPHIRE', 'SILVER', 'GREY'],
];
/** These figures have no chart, so they need no colours. */
export const WIDGET_COLORS_CONFIG = Object.fromEntries(COLOR_NAMES.map((name) => [name, ''])) as Parameters<
  typeof RichWidget
>[0]['colorsConfig'];

/**
 * The narrow list uses the id, title and value; a tooltip is passed on only in the wide layout.
 */
export interface SimpleDashboardWidget {
  id: string;
  title: string;
  tooltip?: string;
  mainValue: { value: WidgetValue };
}

interface WidgetsProps {
  widgets?: readonly SimpleDashboardWidget[];
  description?: ReactNode;
  colorsConfig?: typeof WIDGET_COLORS_CONFIG;
  isLoading?: boolean;
}

/**
 * Fits as many columns of at least 180px as there is room for and shares the remaining width
 * equally among them.
 */
const row = css({ display: 'grid', gap: '200', gridTemplateColumns: 'repeat(auto-fit, minmax(180px, 1fr))' });
const list = css({ display: 'grid', gap: '150', padding: '200' });
const line = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });
/**
 * The number of placeholders is fixed at three, however many figures arrive later.
 */
const SHAPES = [0, 1, 2];
/**
 * One element for all placeholders and for RichWidget's fallback. As it is shared it can't carry a
 * key of its own, so each use in the row is wrapped in a keyed Fragment.
 */
const OUTLINE = <Skeleton height={108} css={{ borderRadius: 'l' }} />;

/** Figures side by side; on a phone one under the other. */
export function SimpleDashboardWidgets({
  widgets = [],
  description,
  colorsConfig = WIDGET_COLORS_CONFIG,
  isLoading = false,
}: WidgetsProps) {
  const isNarrow = useIsNarrowScreen();
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  // An empty list counts as waiting too, so a caller that has no figures yet can leave `widgets`
  // out. The aria-busy attribute follows isLoading alone.
  const isWaiting = isLoading || widgets.length === 0;
  const note = description && (
    <Text font="body-s-regular" color="neutralFaded">
      {description}
    </Text>
  );
  // The hooks stand above this branch, so they run in the same order when the width changes from
  // one layout to the other.
  if (!isNarrow)
    return (
      <>
        <div className={row} aria-busy={isLoading}>
          {isWaiting
            ? SHAPES.map((place) => <Fragment key={place}>{OUTLINE}</Fragment>)
            : widgets.map((widget) => (
                <RichWidget key={widget.id} {...widget} colorsConfig={colorsConfig} fallback={OUTLINE} />
              ))}
        </div>
        {note}
      </>
    );
  return (
    <Surface>
      <div className={list} aria-busy={isLoading}>
        {isWaiting
          ? SHAPES.map((place) => (
              <div key={place} className={line}>
                <Skeleton width={90} height={20} />
                <Skeleton width={50} height={20} />
              </div>
            ))
          : widgets.map(({ id, title, mainValue }) => (
              <div key={id} className={line}>
                <Text>{title}</Text>
                <Text font="body-s-semibold">
                  {formatWidgetValue(mainValue.value, {
                    // The money formatter is given text, so the number is turned back into a
                    // string: 120.5 goes in as '120.5', with the provider's currency beside it.
                    CURRENCY: (value) => formatMoney(String(value), { currencyCode }),
                    NUMBER: (value) => formatNumber(value),
                    PERCENTAGE: (percentage) => formatPercentage({ percentage, places: 1 }),
                  })}
                </Text>
              </div>
            ))}
        {note}
      </div>
    </Surface>
  );
}
