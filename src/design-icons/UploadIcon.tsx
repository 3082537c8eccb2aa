// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The arrow's shaft ends at y 19, inside the open tray whose floor starts at 25, so the shapes
 * never touch. Both sides of the arrowhead run at 45 degrees.
 */
export function UploadIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 18v8a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V18a1 1 0 0 1 2 0v7H26V18a1 1 0 0 1 2 0ZM11.708 9.708L15 6.414V18a1 1 0 0 0 2 0V6.414l3.293 3.294a1 1 0 0 0 1.415-1.415l-5-5a1 1 0 0 0-1.415 0l-5 5a1 1 0 0 0 1.415 1.415Z" /></svg>
    </Icon>
  );
}
UploadIcon.displayName = 'Quorvel.DesignIcons.UploadIcon';
