// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws an exclamation mark: a 2-unit bar from y=5 to y=20 above a radius-2 dot centred at (16,
 * 25), leaving a 3-unit gap.
 */
export function ExclamationMarkIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M18 25a2 2 0 1 1-2-2a2 2 0 0 1 2 2Zm-2-5a1 1 0 0 0 1-1V6a1 1 0 0 0-2 0V19a1 1 0 0 0 1 1Z" /></svg>
    </Icon>
  );
}
ExclamationMarkIcon.displayName = 'Quorvel.DesignIcons.ExclamationMarkIcon';
