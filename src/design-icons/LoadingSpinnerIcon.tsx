// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A three-quarter ring, running clockwise from the top to the left side. Nothing here animates it;
 * any rotation has to come from outside.
 */
export function LoadingSpinnerIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 1 3 16a1 1 0 0 1 2 0A11 11 0 1 0 16 5a1 1 0 0 1 0-2Z" /></svg>
    </Icon>
  );
}
LoadingSpinnerIcon.displayName = 'Quorvel.DesignIcons.LoadingSpinnerIcon';
