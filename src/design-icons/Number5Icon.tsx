// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a 5 inside a ring as one path. The ring is the gap between circles of radius 13 and 11.
 * Under evenodd the digit sits inside both circles, so it counts as a third layer and fills again.
 */
export function Number5Icon(props: IconProps) {
  // Spreading props hands the caller's settings to Icon, but the nested svg replaces a children
  // prop passed in.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27ZM14.848 11l-.524 3.143A4.85 4.85 0 0 1 15.5 14a4.5 4.5 0 0 1 0 9a4.443 4.443 0 0 1-3.214-1.3a1 1 0 1 1 1.428-1.4A2.466 2.466 0 0 0 15.5 21a2.5 2.5 0 0 0 0-5a2.466 2.466 0 0 0-1.786.7a1 1 0 0 1-1.7-.865l1-6A1 1 0 0 1 14 9h5a1 1 0 0 1 0 2Z" /></svg>
    </Icon>
  );
}
// Set explicitly so React DevTools and warnings show a readable name even when a bundler shortens
// the function's own name.
Number5Icon.displayName = 'Quorvel.DesignIcons.Number5Icon';
