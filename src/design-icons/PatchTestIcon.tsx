// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A rounded square whose lower-right corner is peeled back. Evenodd empties two inner contours,
 * the body and the small flap, and the ink left between them forms the curved fold. Corner radii
 * of 7 outside and 5 inside keep the border 2 units wide.
 */
export function PatchTestIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M21 4H11a7.008 7.008 0 0 0-7 7V21a7.008 7.008 0 0 0 7 7h6a1.009 1.009 0 0 0 .316-.051c3.279-1.094 9.539-7.354 10.633-10.633A1.009 1.009 0 0 0 28 17V11a7.008 7.008 0 0 0-7-7ZM6 21V11a5 5 0 0 1 5-5H21a5 5 0 0 1 5 5v5H23a7.008 7.008 0 0 0-7 7v3H11a5 5 0 0 1-5-5Zm12 4.393V23a5 5 0 0 1 5-5h2.392c-1.518 2.438-4.955 5.875-7.393 7.393Z" /></svg>
    </Icon>
  );
}
PatchTestIcon.displayName = 'Quorvel.DesignIcons.PatchTestIcon';
