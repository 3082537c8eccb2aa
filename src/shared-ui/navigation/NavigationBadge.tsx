/*
 * Draws a calendar icon and, when asked, lays a small danger-coloured badge over its corner; the
 * caller decides when the dot shows.
 */
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { IconSize } from '#src/design-system/icon/Icon.tsx';

/**
 * Positioned, so that the dot's absolute offsets count from the icon's box and not from an outer
 * ancestor.
 */
const row = css({ position: 'relative', display: 'inline-flex' });
const dot = {
  position: 'absolute',
  top: 2,
  right: 2,
  width: 6,
  minWidth: 6,
  height: 6,
  minHeight: 6,
} as const;

/** The waitlist's icon, with a dot while somebody is waiting. */
export const NavigationBadge = ({ showRedDot, size }: { showRedDot?: boolean; size?: IconSize }) => (
  <div className={row} data-qa="navigation-badge">
    <CalendarClockIcon size={size} />
    {showRedDot && <Badge color="danger" border="base" emphasis="compact" size="large" style={dot} />}
  </div>
);
