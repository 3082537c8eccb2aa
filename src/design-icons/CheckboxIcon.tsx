// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a ticked checkbox. The square's inner contour winds against the outer one and empties
 * it; the tick winds with the outer one, which makes it visible inside the opening.
 */
export function CheckboxIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M21.708 12.293a1 1 0 0 1 0 1.415l-7 7a1 1 0 0 1-1.415 0l-3-3a1 1 0 0 1 1.415-1.415L14 18.586l6.293-6.293a1 1 0 0 1 1.415 0ZM28 6V26a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V6A2 2 0 0 1 6 4H26a2 2 0 0 1 2 2ZM26 26V6H6V26H26Z" /></svg>
    </Icon>
  );
}
CheckboxIcon.displayName = 'Quorvel.DesignIcons.CheckboxIcon';
