/*
 * Places a count or a dot on the corner of a navigation icon, and renders the icon alone if there
 * is nothing to report.
 */
import type { ReactNode } from 'react';
import { Badge, type CountBadgeProps } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const holder = css({ position: 'relative', display: 'inline-flex' });
/**
 * The badge starts 10px before the icon's end, so at 14px for an icon 24px wide, and follows the
 * reading direction.
 */
const corner = css({ position: 'absolute', top: '[-6px]', insetInlineStart: '[calc(100% - 10px)]' });

export interface BadgeOptions {
  /** Nothing is shown for 0. */
  badgeValue?: number;
  /**
   * Spread last, so these override the defaults and `badgeValue`. Even an empty object makes the
   * badge appear.
   */
  badgeProps?: CountBadgeProps;
  /** A dot without a figure. */
  hasBadge?: boolean;
}

/** An icon of the navigation with what waits behind it. */
export const Badged = ({
  badgeValue,
  badgeProps,
  hasBadge,
  children,
}: BadgeOptions & { children: ReactNode }) => (
  <div className={holder}>
    {children}
    {Boolean(badgeValue || badgeProps || hasBadge) && (
      <Badge
        className={corner}
        color="accent"
        emphasis="high"
        border="base"
        maxCount={99}
        value={badgeValue || undefined}
        qaType="navigation-count"
        {...badgeProps}
      />
    )}
  </div>
);
