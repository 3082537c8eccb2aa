/*
 * Shows figures with captions, as a header for the menu and as a bar of items that may be pressed.
 * Both kinds share `Value` and `Caption`, which derive their test ids from one `qaType`, and both
 * turn a missing figure into a formatted zero. They differ in how they treat text: the header
 * converts it to a number, the bar shows it as it is. Each container swaps its children for a
 * skeleton while loading.
 */
import { isValidElement, type ReactNode } from 'react';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { stripInteractiveStateProps } from '#src/shared-ui/interactive-state/stripInteractiveStateProps.ts';
import {
  type InteractiveState,
  withInteractiveState,
} from '#src/shared-ui/interactive-state/withInteractiveState.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Separator } from '#src/shared-ui/legacy-basics/Separator.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core, type CoreProps } from '#src/shared-ui/legacy-layout/Core.tsx';

export interface Statistic {
  /** Numbers are formatted in the person's language. */
  value: ReactNode;
  title: ReactNode;
  qaType?: string;
}

/**
 * The bare `qaType` goes along as the second argument because the first is never empty: without a
 * `qaType` it would read "undefined-value".
 */
const Value = ({ qaType, color, children }: { qaType?: string; color?: string; children: ReactNode }) => (
  <LegacyText as="div" type="typeface-title-17" color={color} qaType={getQaId(`${qaType}-value`, qaType)}>
    {children}
  </LegacyText>
);

const Caption = ({ qaType, underline, title }: Omit<Statistic, 'value'> & { underline?: boolean }) => (
  <LegacyText
    type="typeface-caption-13"
    color="grey-dark-400"
    qaType={getQaId(`${qaType}-label`, qaType)}
    css={underline ? { textDecorationLine: 'underline' } : undefined}
  >
    {title}
  </LegacyText>
);

/**
 * Only React elements are shown untouched. Anything else passes through `Number`, so '12' is
 * formatted as 12 and null as 0; a text that is not numeric would become NaN, so wrap such a value
 * in an element.
 */
const HeaderItem = ({ value, title, qaType }: Statistic) => (
  <Item.Content>
    <Value qaType={qaType}>{isValidElement(value) ? value : formatNumber(Number(value ?? 0))}</Value>
    <Caption title={title} qaType={qaType} />
  </Item.Content>
);
HeaderItem.displayName = 'Quorvel.StatisticsMobileHeaderItem';

/**
 * Two columns of two bars, in the same kind of row as the real items.
 */
export const StatisticsMobileHeaderSkeleton = () => (
  <Item.ContentRow>
    {[0, 1].map((column) => (
      <Item.Content key={column} space="4">
        <Skeleton height={24} width="50%" />
        <Skeleton height={24} width="70%" />
      </Item.Content>
    ))}
  </Item.ContentRow>
);

/**
 * While loading, the skeleton replaces `bottomContent` as well as the items, so neither is mounted
 * until the figures are there.
 */
export const StatisticsMobileHeader = ({
  loading,
  bottomContent,
  children,
}: {
  loading?: boolean;
  bottomContent?: ReactNode;
  children?: ReactNode;
}) => (
  <Item.Content space="8">
    {loading ? (
      <StatisticsMobileHeaderSkeleton />
    ) : (
      <>
        <Item.ContentRow space="16" wrap="wrap">
          {children}
        </Item.ContentRow>
        {bottomContent}
      </>
    )}
  </Item.Content>
);
StatisticsMobileHeader.displayName = 'Quorvel.StatisticsMobileHeader';
StatisticsMobileHeader.Item = HeaderItem;

/**
 * Adds a line after its children, including the last of a series, since it knows nothing of its
 * neighbours.
 */
export const WithTrailingSeparator = ({
  variant = 'vertical-12',
  children,
}: {
  variant?: string;
  children?: ReactNode;
}) => (
  <>
    {children}
    <Separator variant={variant} />
  </>
);

/**
 * Returns a fragment rather than a box, so its parts become direct children of the bar's wrapping
 * row.
 */
const BarSkeleton = () => (
  <>
    <WithTrailingSeparator>
      <Item.Content padding="16-0-0-0">
        <Skeleton height={24} width="80%" />
      </Item.Content>
    </WithTrailingSeparator>
    <WithTrailingSeparator>
      <Item.Content space="16">
        {[0, 1, 2, 3].map((line) => (
          <Skeleton key={line} height={24} width="80%" />
        ))}
      </Item.Content>
    </WithTrailingSeparator>
  </>
);

export const DrawerStatisticBar = ({
  isLoading,
  qaType,
  children,
}: {
  isLoading?: boolean;
  qaType?: string;
  children?: ReactNode;
}) => (
  <div>
    <Core
      flex="row"
      wrap="wrap"
      justifyContent="space-between"
      padding="0-24-0-24"
      css={{ columnGap: '150' }}
      qaType={qaType}
    >
      {isLoading ? <BarSkeleton /> : children}
    </Core>
  </div>
);
// Attached so that a caller can draw the bar's placeholder without the bar.
DrawerStatisticBar.Skeleton = BarSkeleton;

const pressable = classOf({ cursor: 'pointer' });

type StatisticItemProps = CoreProps<
  InteractiveState & { statistic?: ReactNode; title: ReactNode; color?: string; underline?: boolean }
>;

/**
 * `hasAction` is read from `rest` for the pointer cursor, though the props given to `Core` have
 * been stripped of the interactive state. `title` is taken out of `rest`, so it becomes the
 * caption and not an attribute of the box.
 */
function StatisticItem({ statistic, title, color, underline, className, ...rest }: StatisticItemProps) {
  // Numbers and missing values count as figures: 1200 is formatted, and undefined or null becomes
  // 0. A string such as '3 of 5' or an element is shown unchanged.
  const isCount = typeof statistic === 'number' || statistic === undefined || statistic === null;
  return (
    <Core
      padding="12-0-12-0"
      {...stripInteractiveStateProps(rest)}
      className={cx(rest.hasAction && pressable, className)}
    >
      <Value qaType={rest.qaType} color={color}>
        {isCount ? formatNumber(statistic ?? 0) : statistic}
      </Value>
      <Caption title={title} underline={underline} qaType={rest.qaType} />
    </Core>
  );
}
/**
 * The wrapper supplies the interactive state that `StatisticItem` reads and then strips.
 */
export const DrawerStatisticItem = withInteractiveState(StatisticItem);
