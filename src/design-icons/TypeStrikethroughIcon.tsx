// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bar from y 15 to 17 and the lower half of the letter are one contour, and the upper half is
 * a second one that ends at y 13, leaving a 2-unit gap above the bar. The two must not overlap,
 * because evenodd would turn the shared area empty.
 */
export function TypeStrikethroughIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 16a1 1 0 0 1-1 1H21.991C23.14 17.889 24 19.15 24 21c0 1.668-.875 3.213-2.469 4.349C20.041 26.414 18.076 27 16 27c-2.076 0-4.041-.586-5.531-1.651C8.875 24.213 8 22.668 8 21a1 1 0 0 1 2 0c0 2.169 2.75 4 6 4c3.25 0 6-1.831 6-4c0-1.856-1.317-2.947-4.846-4H5a1 1 0 0 1 0-2H27a1 1 0 0 1 1 1ZM9.541 13a1 1 0 0 0 .952-1.311A2.163 2.163 0 0 1 10.389 11c0-2.28 2.412-4 5.611-4c2.355 0 4.27.928 5.125 2.481a1 1 0 0 0 1.75-.962C21.666 6.315 19.096 5 16 5c-4.339 0-7.611 2.579-7.611 6a4.216 4.216 0 0 0 .202 1.311a1 1 0 0 0 .95.689Z" /></svg>
    </Icon>
  );
}
TypeStrikethroughIcon.displayName = 'Quorvel.DesignIcons.TypeStrikethroughIcon';
