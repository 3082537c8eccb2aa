/*
 * A link with a plus icon, which stands on the right on mobile and on the left otherwise.
 */
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { LegacyLink, type LegacyLinkProps } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

const row = classOf({ display: 'flex', alignItems: 'center', width: 'fit-content' });

/**
 * The caller's props can replace the icon and its side, but `className` is added to the row's
 * class. `flex={false}` leaves that class out.
 */
export function LinkAdd({ flex = true, className, ...rest }: LegacyLinkProps & { flex?: boolean }) {
  return (
    <LegacyLink
      iconComponent={PlusIcon}
      iconPosition={useIsMobile() ? 'right' : 'left'}
      {...rest}
      className={cx(flex && row, className)}
    />
  );
}
