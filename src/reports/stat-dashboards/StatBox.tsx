/*
 * Draws the card that the stat widgets share: a title, one large figure, a badge for its change
 * and room for more below. StatBox picks the number format from its flags and gets the badge's
 * content from percentChange. BreakdownItems lists the parts of a figure with their own changes,
 * and ListSkeleton holds the place of such a list. Callers pass either of them, or a chart, as
 * children. StatBox draws its children while loading too, so callers must choose a skeleton for
 * them themselves.
 */
import type { ReactNode } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CHART_COLORS } from '#src/reports/charts/chartColors.ts';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import { __ } from '#src/reports/texts.ts';
import { ComparisonBadge } from '#src/reports/widgets/ComparisonBadge.tsx';
import { percentChange } from '#src/reports/widgets/percentChange.ts';
import { WidgetTitle } from '#src/reports/widgets/WidgetTitle.tsx';
import type { StatBreakdownItem } from './statPayload.ts';

// A chart's details may extend beyond the card's edge.
const frame = css({ containerType: 'inline-size', overflow: 'visible' });
/**
 * The minimum of 0 lets long names and charts shrink with the card; a plain 1fr column would grow
 * to fit them.
 */
const content = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '100',
  alignContent: 'start',
  padding: '300',
});
const figure = css({ display: 'inline-flex', alignItems: 'center', gap: '75' });
const list = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '150',
  marginBlockStart: '100',
});
// In a narrow card a name has a line of its own, so that no word is cut in two.
const NARROW = '@container (max-width: 340px)';
// Aligns the values and the changes in columns.
const parts = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto auto',
  rowGap: '150',
  columnGap: '100',
  marginBlockStart: '100',
});
/**
 * The subgrid takes over the three columns of the list, so name, value and change line up across
 * rows. In a narrow card the name spans the whole first line, with the value at the start of the
 * second and the change in the rest of it. The selectors go by position, so each row must keep
 * exactly three children in this order.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'subgrid',
  gridColumn: '1 / -1',
  alignItems: 'center',
  rowGap: '25',
  fontVariantNumeric: 'tabular-nums',
  [NARROW]: {
    '& > :first-child': { gridColumn: '1 / -1' },
    '& > :nth-child(2)': { justifySelf: 'start' },
    '& > :last-child': { gridColumn: '2 / -1' },
  },
});
const atEnd = css({ justifySelf: 'end' });

export interface StatBoxProps {
  title: string;
  tooltipText?: string;
  /** Null if there was nothing to count. */
  stat?: number | string | null;
  /**
   * The raw change, from which percentChange makes the badge; if that returns nothing, no badge is
   * shown.
   */
  compareValue?: number | null;
  /** The period for comparison. */
  compareText?: string;
  /**
   * Replaces the figure with a skeleton and hides the badge.
   */
  loading: boolean;
  formatStatAsCurrency?: boolean;
  formatStatAsPercent?: boolean;
  /**
   * Drops the badge even if there is a compareValue.
   */
  noCompareValue?: boolean;
  /**
   * Adds a star after the figure unless stat is null, and formats it as a rating if neither the
   * currency nor the percent flag is set.
   */
  addStar?: boolean;
  /** For figures where less is better. */
  isInvertedColor?: boolean;
  /** The report with the same figure. */
  linkTo?: string;
  /** Shown below the figure. */
  children?: ReactNode;
}

/** The card of one figure. */
export function StatBox({
  title,
  tooltipText,
  stat = 0,
  compareValue,
  compareText,
  loading,
  formatStatAsCurrency,
  formatStatAsPercent,
  noCompareValue = false,
  addStar = false,
  isInvertedColor,
  linkTo,
  children,
}: StatBoxProps) {
  const { textOf } = useFigureTexts();
  // The first flag that is set wins: currency, then percent, then star. A stat left undefined has
  // become 0 by its default and is formatted like any number, whereas null is shown as a dash.
  const format = formatStatAsCurrency
    ? 'CURRENCY'
    : formatStatAsPercent
      ? 'PERCENTAGE'
      : addStar
        ? 'RATING'
        : 'NUMBER';
  const diff = noCompareValue ? null : percentChange(compareValue, isInvertedColor);
  return (
    <Surface className={frame}>
      <section className={content} aria-label={title} aria-busy={loading}>
        <WidgetTitle title={title} tooltip={tooltipText}>
          {linkTo && (
            <PermissionGate keys="access_reports">
              <LinkButton linkTo={linkTo} aria-label={__('View %{name}', { name: title })}>
                {__('View')}
              </LinkButton>
            </PermissionGate>
          )}
        </WidgetTitle>
        {loading ? (
          <Text.Skeleton font="header-l-semibold" width={140} />
        ) : (
          <Text as="span" font="header-l-semibold" className={figure}>
            <bdi>{stat === null ? '–' : textOf({ value: stat, format })}</bdi>
            {addStar && stat !== null && <StarFilledIcon size="l" style={{ color: CHART_COLORS.REVIEWS }} />}
          </Text>
        )}
        {!loading && diff && <ComparisonBadge inline diff={diff} label={compareText} />}
        {children}
      </section>
    </Surface>
  );
}

/**
 * The rows never change their order, so the index will do as a key.
 */
export const ListSkeleton = () => (
  <div className={list}>
    {Array.from({ length: 5 }, (_, index) => (
      <Skeleton key={index} height={24} />
    ))}
  </div>
);

interface BreakdownItemsProps {
  /**
   * Null entries are skipped, so a caller may leave a part out without filtering the list. The
   * names are React keys and must differ.
   */
  items: readonly (StatBreakdownItem | null)[];
  formatAsCurrency?: boolean;
}

/** What the figure is made of. */
export function BreakdownItems({ items, formatAsCurrency = false }: BreakdownItemsProps) {
  const { textOf } = useFigureTexts();
  return (
    <ul className={parts}>
      {items
        .filter((item) => item !== null)
        .map(({ name, tooltip, value, compareValue }) => {
          // Without a change the span below stays in place but empty. If it were left out, the
          // value would be the row's last child and take on the narrow layout meant for the
          // change.
          const diff = percentChange(compareValue);
          return (
            <li key={name} className={row} title={tooltip}>
              <Text as="span" overflow="break">
                {name}
              </Text>
              <Text as="bdi" font="body-s-semibold" className={atEnd}>
                {textOf({ value, format: formatAsCurrency ? 'CURRENCY' : 'NUMBER' })}
              </Text>
              <span className={atEnd}>{diff && <ComparisonBadge inline diff={diff} />}</span>
            </li>
          );
        })}
    </ul>
  );
}
