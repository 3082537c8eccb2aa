/*
 * Draws grey placeholders in the shape that a dashboard will have, so that the page moves little
 * when the widgets arrive. The id is looked up in a table of known layouts, whose places are drawn
 * one by one in the same `DashboardGrid` that holds the real widgets. An id without an entry gets
 * two general cards under one another.
 */
import type { ComponentProps } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { RichWidgetCard } from '#src/reports/widgets/RichWidgetCard.tsx';
import { DASHBOARD_ID } from '#src/reports/wire.ts';
import { DashboardGrid } from './DashboardGrid.tsx';
import type { GridTemplate } from './dashboardGridHelpers.ts';
import { TableWidgetSkeleton } from './TableWidgetSkeleton.tsx';

/**
 * `kind` decides which placeholder is drawn, and the other fields are the props of that
 * placeholder.
 */
type Place =
  | { kind: 'horizontal'; breakdownItemsCount: number; withDivider: boolean; withLink: boolean }
  | { kind: 'statbox' }
  | ({ kind: 'table' } & ComponentProps<typeof TableWidgetSkeleton>);

/**
 * The index of a place is its number in both templates, so `places` needs one entry for each
 * number used there.
 */
interface SkeletonOfDashboard {
  tabCount: number;
  desktopGridTemplate: GridTemplate;
  tabletGridTemplate: GridTemplate;
  places: readonly Place[];
}

/**
 * For the loyalty entry, the numbers 0 to 4 need five places: the wide card is 0, the three stat
 * boxes are 1 to 3 and the table is 4. On a tablet, box 3 takes a whole row of its own. `Partial`
 * makes the lookup admit that an id may have no entry.
 */
const DASHBOARD_SKELETONS: Partial<Record<string, SkeletonOfDashboard>> = {
  [DASHBOARD_ID.LOYALTY]: {
    tabCount: 4,
    desktopGridTemplate: ['0,0,0', '1,2,3', '4,4,4'],
    tabletGridTemplate: ['0,0', '1,2', '3,3', '4,4'],
    places: [
      { kind: 'horizontal', breakdownItemsCount: 4, withDivider: true, withLink: true },
      ...[1, 2, 3].map(() => ({ kind: 'statbox' as const })),
      { kind: 'table', columnCount: 4, rowCount: 2 },
    ],
  },
};

const tabs = css({ display: 'flex', gap: '200', overflow: 'hidden' });
const column = css({ display: 'grid', gap: '250' });
const card = css({ display: 'grid', gap: '200', padding: '300' });
const line = css({ display: 'grid', gap: '150', tablet: { display: 'flex', gap: '300' } });

const HorizontalSkeleton = ({
  breakdownItemsCount,
  withDivider,
  withLink,
}: Omit<Extract<Place, { kind: 'horizontal' }>, 'kind'>) => (
  <Surface>
    <div className={card} aria-busy>
      <Text.Skeleton font="body-m-semibold" width={140} />
      <Text.Skeleton font="header-l-semibold" width={180} />
      <div className={line}>
        {Array.from({ length: breakdownItemsCount }, (_, index) => (
          <Skeleton key={index} width={100} height={20} />
        ))}
      </div>
      {withDivider && <Divider />}
      {withLink && <Skeleton width={80} height={20} />}
    </div>
  </Surface>
);

/**
 * The last return serves `statbox`, the one kind left after the two checks. A new kind would also
 * end there unless it gets its own check.
 */
function PlaceSkeleton(place: Place) {
  if (place.kind === 'table') return <TableWidgetSkeleton {...place} />;
  if (place.kind === 'horizontal') return <HorizontalSkeleton {...place} />;
  return <RichWidgetCard.Skeleton withValue withCompareBadge />;
}

/** Placeholders for widgets that are loading. */
export function DashboardSkeleton({ dashboardId }: { dashboardId: string }) {
  const known = DASHBOARD_SKELETONS[dashboardId];
  if (!known)
    return (
      <div className={column}>
        <RichWidgetCard.Skeleton withValue withChart />
        <RichWidgetCard.Skeleton withValue withCompareBadge />
      </div>
    );
  // What remains after taking out the tabs and places is just the two templates, which are spread
  // into the grid. A field added to the layout type would be passed on as well unless it is taken
  // out here.
  const { tabCount, places, ...templates } = known;
  return (
    <div className={column}>
      <div className={tabs}>
        {Array.from({ length: tabCount }, (_, index) => (
          <Skeleton key={index} shape="rounded" width={90} height={40} />
        ))}
      </div>
      <DashboardGrid {...templates}>
        {places.map((place, index) => (
          <PlaceSkeleton key={index} {...place} />
        ))}
      </DashboardGrid>
    </div>
  );
}
