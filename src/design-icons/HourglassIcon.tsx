// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The two glass cutouts stop short of each other, the upper at y 14.75 and the lower at y 17.25,
 * so the neck around y 16 stays solid and joins the halves.
 */
export function HourglassIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25 9.455V5a2 2 0 0 0-2-2H9A2 2 0 0 0 7 5V9.5a2.009 2.009 0 0 0 .8 1.6L14.334 16L7.8 20.9A2.009 2.009 0 0 0 7 22.5V27a2 2 0 0 0 2 2H23a2 2 0 0 0 2-2V22.545a2.011 2.011 0 0 0-.794-1.596L17.659 16l6.547-4.95A2.006 2.006 0 0 0 25 9.455ZM23 27H9V22.5l7-5.25l7 5.294ZM23 9.455L16 14.75L9 9.5V5H23Z" /></svg>
    </Icon>
  );
}
HourglassIcon.displayName = 'Quorvel.DesignIcons.HourglassIcon';
