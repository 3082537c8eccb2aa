import type { ReactNode } from 'react';
import { CountBadge, type CountBadgeProps } from '#src/design-system/badges/CountBadge.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const holder = css({ position: 'relative', display: 'inline-flex' });
const corner = css({ position: 'absolute', top: '[-6px]', insetInlineStart: '[calc(100% - 10px)]' });
const behind = css({ position: 'absolute', top: '[-6px]', insetInlineStart: '[calc(100% - 16px)]' });

export interface BadgeOptions {
  /** Nothing is shown for 0. */
  badgeValue?: number;
  badgeProps?: CountBadgeProps;
  /** Shows a dot without a number. */
  hasBadge?: boolean;
  /** Half hidden behind the first badge, for a second kind of waiting things. */
  secondBadgeProps?: CountBadgeProps;
}

/** A navigation icon with a badge for waiting things. */
export const Badged = ({
  badgeValue,
  badgeProps,
  hasBadge,
  secondBadgeProps,
  children,
}: BadgeOptions & { children: ReactNode }) => (
  <div className={holder}>
    {children}
    {secondBadgeProps && <CountBadge className={behind} border="base" {...secondBadgeProps} />}
    {Boolean(badgeValue || badgeProps || hasBadge) && (
      <CountBadge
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
