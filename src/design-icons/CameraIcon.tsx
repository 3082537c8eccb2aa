// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders an outlined camera with a ring for its lens. Contours alternate in direction from the
 * body inward, so fill and hole alternate too; the lens radii of 5.5 and 3.5 give a ring 2 units
 * thick.
 */
export function CameraIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 7H22.535L20.831 4.445A1 1 0 0 0 20 4H12a1 1 0 0 0-.831.445L9.464 7H6a3 3 0 0 0-3 3V24a3 3 0 0 0 3 3H26a3 3 0 0 0 3-3V10a3 3 0 0 0-3-3Zm1 17a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1V10A1 1 0 0 1 6 9h4a1 1 0 0 0 .833-.445L12.535 6h6.929l1.704 2.555A1 1 0 0 0 22 9h4a1 1 0 0 1 1 1ZM16 11a5.5 5.5 0 1 0 5.5 5.5A5.506 5.506 0 0 0 16 11Zm0 9a3.5 3.5 0 1 1 3.5-3.5A3.5 3.5 0 0 1 16 20Z" /></svg>
    </Icon>
  );
}
CameraIcon.displayName = 'Quorvel.DesignIcons.CameraIcon';
