// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The curved arm lies between arcs of radius 11 and 9 and joins the base line at y 26 to 28. The
 * stage is a separate bar under the tube.
 */
export function MicroscopeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 26H25.493A11.006 11.006 0 0 0 18 8.046V4a2 2 0 0 0-2-2H10A2 2 0 0 0 8 4V17a2 2 0 0 0 2 2h6a2 2 0 0 0 2-2V10.058A9 9 0 0 1 22.656 26H4a1 1 0 0 0 0 2H28a1 1 0 0 0 0-2ZM16 17H10V4h6V17ZM9 23a1 1 0 0 1 0-2h8a1 1 0 0 1 0 2Z" /></svg>
    </Icon>
  );
}
MicroscopeIcon.displayName = 'Quorvel.DesignIcons.MicroscopeIcon';
