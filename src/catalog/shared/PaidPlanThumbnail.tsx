/*
 * Draws the thumbnail of a paid plan: a voucher thumbnail with a calendar icon, and on request a
 * small round status icon over its lower end corner. Only the type "recurring" gets the refresh
 * calendar; any other type, or none, gets the clock.
 */
import { CalendarClockIcon } from '#src/design-icons/CalendarClockIcon.tsx';
import { CalendarRefreshIcon } from '#src/design-icons/CalendarRefreshIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LegacyIcon, type LegacyIconProps } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { VoucherThumbnail } from './VoucherThumbnail.tsx';

/**
 * `corner` is placed against this box. It shrinks to the thumbnail's width, as otherwise the
 * status icon would sit at the far end of a wide parent.
 */
const frame = css({ position: 'relative', flex: 'none', width: 'fit-content' });
const corner = css({
  position: 'absolute',
  insetBlockEnd: '[-4px]',
  insetInlineEnd: '[-4px]',
  display: 'flex',
  padding: '25',
  borderRadius: 'rounded',
  background: 'background.base',
});

interface PaidPlanThumbnailProps {
  color?: string;
  type?: string;
  withStatusIcon?: boolean;
  iconStatusName?: string;
  /** Takes priority over the named icon. */
  iconStatusComponent?: LegacyIconProps['iconComponent'];
  iconStatusColor?: string;
  qaType?: string;
}

/**
 * The status icon needs `withStatusIcon` and also a component or a name; with the flag alone
 * nothing is drawn.
 */
export const PaidPlanThumbnail = ({
  color,
  type,
  withStatusIcon,
  iconStatusName,
  iconStatusComponent,
  iconStatusColor,
  qaType,
}: PaidPlanThumbnailProps) => (
  <div className={frame}>
    <VoucherThumbnail
      color={color}
      iconComponent={type === 'recurring' ? CalendarRefreshIcon : CalendarClockIcon}
      qaType={qaType}
    />
    {withStatusIcon && (iconStatusComponent || iconStatusName) && (
      <div className={corner}>
        <LegacyIcon
          name={iconStatusComponent ? undefined : iconStatusName}
          iconComponent={iconStatusComponent}
          color={iconStatusColor}
          size="16"
        />
      </div>
    )}
  </div>
);
PaidPlanThumbnail.displayName = 'Quorvel.PaidPlanThumbnail';
