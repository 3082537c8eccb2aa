// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A shopping bag in outline, slightly wider at the foot than at the top.
 */
export function BagIcon(props: IconProps) {
  // The first shape is the whole silhouette. The even-odd rule then takes out the two inside it,
  // the handle's opening and the body.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M29.986 24.765l-1.782-15a2 2 0 0 0-2-1.765H22A6 6 0 0 0 10 8H5.791a2 2 0 0 0-2 1.765l-1.782 15a2 2 0 0 0 .491 1.56A2.016 2.016 0 0 0 4 27H27.99a2.016 2.016 0 0 0 1.51-.675a2 2 0 0 0 .486-1.56ZM16 4a4 4 0 0 1 4 4H12a4 4 0 0 1 4-4ZM4 25L5.791 10H26.219L27.99 25Z" /></svg>
    </Icon>
  );
}
BagIcon.displayName = 'Quorvel.DesignIcons.BagIcon';
