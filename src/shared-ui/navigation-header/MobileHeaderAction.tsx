import { css, cx } from '#src/design-system/foundations/css.ts';
import {
  LegacyIconButton,
  type LegacyIconButtonProps,
} from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';

const action = css({ flexShrink: 0 });

/** A button with only an icon for a phone's header. Name it with `aria-label`. */
export const MobileHeaderAction = ({
  icon,
  className,
  ...rest
}: Omit<LegacyIconButtonProps, 'icon'> & { icon?: LegacyIconButtonProps['name'] }) => (
  <LegacyIconButton name={icon} color="grey-dark-600" size="24" className={cx(action, className)} {...rest} />
);
