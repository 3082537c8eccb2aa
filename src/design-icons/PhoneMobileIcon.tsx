// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Evenodd turns the inner rectangle into an empty screen with a 2-unit border. The dot is a path
 * of its own, so it fills regardless of the frame's rule. It matches the hole's position in
 * PhoneMobileFilledIcon.
 */
export function PhoneMobileIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M22 2H10A3 3 0 0 0 7 5V27a3 3 0 0 0 3 3H22a3 3 0 0 0 3-3V5a3 3 0 0 0-3-3Zm1 25a1 1 0 0 1-1 1H10a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1H22a1 1 0 0 1 1 1Z" /><path d="M17.5 7.5A1.5 1.5 0 1 1 16 6a1.5 1.5 0 0 1 1.5 1.5Z" /></svg>
    </Icon>
  );
}
PhoneMobileIcon.displayName = 'Quorvel.DesignIcons.PhoneMobileIcon';
