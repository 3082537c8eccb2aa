// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a wide quarter bend from the top left to the bottom right, built from quadratic curves.
 * Inner and outer edges sit about 20 and 22 units from (5, 27), giving a 2-unit stroke.
 */
export function CornerCircleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M13.098 6.545Q9.196 5 5 5A1 1 0 0 0 4 6A1 1 0 0 0 5 7q3.815 0 7.362 1.404q3.851 1.525 6.78 4.454q2.929 2.929 4.454 6.78Q25 23.185 25 27a1 1 0 0 0 1 1a1 1 0 0 0 1-1q0-4.196-1.545-8.098q-1.677-4.237-4.899-7.458q-3.221-3.222-7.458-4.899Z" /></svg>
    </Icon>
  );
}
CornerCircleIcon.displayName = 'Quorvel.DesignIcons.CornerCircleIcon';
