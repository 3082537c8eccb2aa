// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders an outlined camera with a plus sign where a lens would sit. The camera's inner contour
 * winds against its outer one and empties the body; the plus winds with the outer one, so it is
 * filled.
 */
export function CameraAddIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M21 17a1 1 0 0 1-1 1H17v3a1 1 0 0 1-2 0V18H12a1 1 0 0 1 0-2h3V13a1 1 0 0 1 2 0v3h3a1 1 0 0 1 1 1Zm8-7V24a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V10A3 3 0 0 1 6 7H9.465l1.41-2.11A2 2 0 0 1 12.535 4h6.93a2 2 0 0 1 1.66.89L22.535 7H26a3 3 0 0 1 3 3Zm-2 0a1 1 0 0 0-1-1H22a1 1 0 0 1-.832-.445L19.465 6h-6.93L10.833 8.555A1 1 0 0 1 10 9H6a1 1 0 0 0-1 1V24a1 1 0 0 0 1 1H26a1 1 0 0 0 1-1Z" /></svg>
    </Icon>
  );
}
CameraAddIcon.displayName = 'Quorvel.DesignIcons.CameraAddIcon';
