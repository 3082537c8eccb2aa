// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A single closed contour with no inner cutout, so the handset is solid. Its edge follows the
 * outer contour of PhoneIcon almost exactly, which lets the two be swapped without the shape
 * appearing to move.
 */
export function PhoneFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.985 21.885A7.033 7.033 0 0 1 22 28C12.075 28 4 19.925 4 10a7.033 7.033 0 0 1 6.115-6.985a2 2 0 0 1 2.078 1.19l2.64 5.894v.015A2 2 0 0 1 14.674 12c-.023.034-.046.065-.071.096L12 15.181c.936 1.903 2.926 3.875 4.854 4.814l3.042-2.589a1.015 1.015 0 0 1 .094-.07a2 2 0 0 1 1.896-.175l.016.008l5.889 2.638a2 2 0 0 1 1.194 2.078Z" /></svg>
    </Icon>
  );
}
PhoneFilledIcon.displayName = 'Quorvel.DesignIcons.PhoneFilledIcon';
