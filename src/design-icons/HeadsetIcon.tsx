// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Each ear cup has its own cutout. The microphone arm leaves the right cup only, curving down to y
 * 31 and ending at x 16, so the drawing isn't symmetric and flipping it would move the arm.
 */
export function HeadsetIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25.236 6.833A12.929 12.929 0 0 0 16.099 3H16A13 13 0 0 0 3 16v7a3 3 0 0 0 3 3H8a3 3 0 0 0 3-3V18a3 3 0 0 0-3-3H5.045A11.015 11.015 0 0 1 23.818 8.241A10.924 10.924 0 0 1 26.956 15H24a3 3 0 0 0-3 3v5a3 3 0 0 0 3 3h3a3 3 0 0 1-3 3H17a1 1 0 0 0 0 2h7a5 5 0 0 0 5-5V16a12.926 12.926 0 0 0-3.764-9.167ZM8 17a1 1 0 0 1 1 1v5a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1V17Zm16 7a1 1 0 0 1-1-1V18a1 1 0 0 1 1-1h3v7Z" /></svg>
    </Icon>
  );
}
HeadsetIcon.displayName = 'Quorvel.DesignIcons.HeadsetIcon';
