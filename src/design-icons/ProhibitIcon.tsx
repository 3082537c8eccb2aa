// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The diagonal bar is not drawn directly. Two clockwise segments of radius 11 are cut from the
 * counterclockwise disc of radius 13, and the 2-unit strip between their straight edges remains.
 */
export function ProhibitIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3ZM27 16a10.945 10.945 0 0 1-2.551 7.035L8.965 7.55A11 11 0 0 1 27 16ZM5 16A10.945 10.945 0 0 1 7.551 8.965L23.035 24.45A11 11 0 0 1 5 16Z" /></svg>
    </Icon>
  );
}
ProhibitIcon.displayName = 'Quorvel.DesignIcons.ProhibitIcon';
