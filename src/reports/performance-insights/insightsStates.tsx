import type { ReactNode } from 'react';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, html__ } from '#src/reports/texts.ts';
import { DASHBOARD_WIDGET_TYPE as TYPE, type InsightsTheme } from '#src/reports/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { INSIGHTS_CHART_HEIGHT } from './InsightsBarChart.tsx';
import { InsightsWidgetFrame } from './InsightsWidgetFrame.tsx';

/**
 * A hook, since it depends on the viewport. The waiting tile and the failed tile both take their
 * minimum width from it, so a tile doesn't change that width when loading fails.
 */
export const useTileWidth = () => (useIsMobile() ? 200 : 150);

interface WaitingProps {
  theme: InsightsTheme;
}

const InsightsTileSkeleton = ({ theme }: WaitingProps) => (
  <InsightsWidgetFrame id="loading-tile" theme={theme} isFullHeight minWidth={useTileWidth()}>
    <Text.Skeleton font="body-m-semibold" width={128} />
    <Text.Skeleton font="header-m-semibold" width={48} />
    <Text.Skeleton font="body-xs-regular" width={80} />
  </InsightsWidgetFrame>
);

const BarChartSkeleton = ({ theme }: WaitingProps) => (
  <InsightsWidgetFrame id="bar-chart-widget-skeleton" theme={theme}>
    <Text.Skeleton font="body-m-semibold" width={80} />
    <Text.Skeleton font="header-l-semibold" width={160} />
    <Skeleton height={INSIGHTS_CHART_HEIGHT} />
  </InsightsWidgetFrame>
);

/**
 * Builds a component, so call it at module level as the table below does. Called during a render,
 * it would give React a new component type each time, and the placeholder would be mounted anew.
 */
const listSkeleton =
  (id: string, count: number) =>
  ({ theme }: WaitingProps) => (
    <InsightsWidgetFrame id={id} theme={theme}>
      <Text.Skeleton font="body-m-semibold" width={140} />
      {Array.from({ length: count }, (_, index) => (
        <Skeleton key={index} height={24} />
      ))}
    </InsightsWidgetFrame>
  );

/**
 * Keyed by plain strings because the widget type arrives as one; Partial makes the lookup admit
 * that an entry may be missing.
 */
const WAITING: Partial<Record<string, (props: WaitingProps) => ReactNode>> = {
  [TYPE.TILE_WIDGET]: InsightsTileSkeleton,
  [TYPE.BAR_CHART_WIDGET]: BarChartSkeleton,
  [TYPE.LIST_WIDGET]: listSkeleton('list-widget-skeleton', 5),
  [TYPE.BAR_CHART_BREAKDOWN_WIDGET]: listSkeleton('bar-chart-breakdown-widget-skeleton', 6),
  [TYPE.HIGHLIGHTS_DIFFERENCE_WIDGET]: listSkeleton('highlights-difference-widget-skeleton', 3),
};

/** A placeholder in the shape of the widget. Unknown types have none. */
export function InsightsWidgetSkeleton({ widgetType, theme }: WaitingProps & { widgetType: string }) {
  const View = WAITING[widgetType];
  return View && <View theme={theme} />;
}

interface FailedProps {
  onRetry: () => unknown;
}

const InsightsTileError = ({ onRetry }: FailedProps) => (
  <InsightsWidgetFrame id="error-tile" isFullHeight minWidth={useTileWidth()}>
    <Text align="center" css={{ marginBlock: 'auto' }}>
      {html__('There was a problem fetching your data. <br /> Please <a>try again</a>.', null, {
        // Takes the place of the <a> in the translated sentence, so translators can move the link.
        // The result of onRetry is dropped, as nothing here waits for it.
        a: (text) => <Link text={text} onAction={() => void onRetry()} />,
      })}
    </Text>
  </InsightsWidgetFrame>
);

/**
 * Tiles are left out because they have an error view of their own. A type added here gets the
 * general one.
 */
const ERROR_IDS: Partial<Record<string, string>> = {
  [TYPE.LIST_WIDGET]: 'error-list-widget',
  [TYPE.BAR_CHART_WIDGET]: 'error-bar-chart-widget',
  [TYPE.BAR_CHART_BREAKDOWN_WIDGET]: 'error-bar-chart-breakdown-widget',
  [TYPE.HIGHLIGHTS_DIFFERENCE_WIDGET]: 'error-highlights-difference-widget',
};

/** Replaces one widget whose figures couldn't be loaded; the others stay. */
export function InsightsWidgetError({ widgetType, onRetry }: FailedProps & { widgetType: string }) {
  const id = ERROR_IDS[widgetType];
  // Has to precede the check of id: tiles have no entry in ERROR_IDS and would otherwise render
  // nothing.
  if (widgetType === TYPE.TILE_WIDGET) return <InsightsTileError onRetry={onRetry} />;
  return (
    id && (
      <InsightsWidgetFrame id={id}>
        <EmptyState
          about="failed"
          isWhole
          pictureName={__('Something went wrong')}
          header={__('Something went wrong')}
          description={__('There was a problem fetching your data. Please try again')}
          action={{ text: __('Retry'), onAction: onRetry }}
        />
      </InsightsWidgetFrame>
    )
  );
}
