/*
 * Draws a list of names with their values, joined by dotted lines. The item type decides on the
 * avatar and on the space between rows, and the theme colours the dots. InsightsWidgets.tsx uses
 * it for plain lists and for the list of differences, which also asks for the change beside each
 * value. Rows keep the order of `items`, so sorting is up to whoever supplies them.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ComparisonBadge } from '#src/reports/widgets/ComparisonBadge.tsx';
import type { InsightsItem, InsightsItemType, InsightsTheme } from '#src/reports/wire.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { LocationAvatar } from '#src/shared-ui/location-avatar/LocationAvatar.tsx';
import { INSIGHTS_THEMES } from './insightsThemes.ts';
import { useWidgetValueFormatter } from './useWidgetValueFormatter.ts';

const list = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)' });
const row = css({ display: 'flex', alignItems: 'center', minWidth: '0' });
const named = css({ display: 'flex', alignItems: 'center', gap: '100', minWidth: '0' });
/**
 * Grows into the room between name and value, and keeps at least 16px when a long name is cut off.
 */
const leader = css({ flex: '[1 1 16px]', minWidth: '[16px]', height: '[1px]', margin: '[10px 8px 0]' });
const atEnd = css({
  display: 'flex',
  flex: 'none',
  alignItems: 'center',
  gap: '100',
  fontVariantNumeric: 'tabular-nums',
});

/**
 * Pixels between rows. Rows with an avatar get 12, plain text rows 4.
 */
const GAPS: Record<InsightsItemType, number> = { DEFAULT: 4, LOCATION: 12, USER: 12 };

/** Leads the eye from a name to its value. */
const DotLeader = ({ color }: { color: string }) => (
  <svg className={leader} aria-hidden>
    <line x1="0" x2="100%" y1="0.5" y2="0.5" stroke={color} strokeDasharray="1 4" strokeLinecap="square" />
  </svg>
);

function InsightsItemAvatar({
  type,
  id,
  src,
  label,
}: Pick<InsightsItem, 'id' | 'src' | 'label'> & { type: InsightsItemType }) {
  // For this type the item's id has to be an employee's id, as the avatar is found by it.
  if (type === 'USER') return <EmployeeAvatar employeeId={id} size="m" withOutline={false} />;
  // Gives `false` for `DEFAULT`, which React renders as nothing.
  return type === 'LOCATION' && <LocationAvatar size="m" locationUrl={src} locationName={label} />;
}

interface InsightsItemListProps {
  items: readonly InsightsItem[];
  itemType?: InsightsItemType;
  theme?: InsightsTheme;
  /**
   * Needed for a `diff` to show; without it, changes in the items are ignored.
   */
  hasChanges?: boolean;
}

/** Names with their values, the highest first. */
export function InsightsItemList({
  items,
  itemType = 'DEFAULT',
  theme = 'PRIMARY_1',
  hasChanges = false,
}: InsightsItemListProps) {
  const format = useWidgetValueFormatter();
  return (
    <ul className={list} style={{ gap: GAPS[itemType] }}>
      {items.map(({ id, label, src, value, diff }) => (
        <li key={id} className={row}>
          <span className={named}>
            <InsightsItemAvatar type={itemType} id={id} src={src} label={label} />
            <Text as="span" overflow="ellipsis">
              {label}
            </Text>
          </span>
          <DotLeader color={INSIGHTS_THEMES[theme].dotLeader} />
          <span className={atEnd}>
            <Text as="bdi" font="body-s-semibold">
              {format(value)}
            </Text>
            {hasChanges && diff && <ComparisonBadge inline diff={diff} />}
          </span>
        </li>
      ))}
    </ul>
  );
}
