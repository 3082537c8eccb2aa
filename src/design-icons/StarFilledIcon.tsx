// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A single contour with rounded tips and no cutout, so the star is solid under the default rule.
 * It is symmetric about x = 16, so a change on one side needs its match on the other.
 */
export function StarFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29.286 14.356L23.661 19.21l1.714 7.259a2.05 2.05 0 0 1-3.062 2.227L16 24.811L9.684 28.696a2.05 2.05 0 0 1-3.059-2.227l1.72-7.259L2.72 14.356A2.058 2.058 0 0 1 3.885 10.75l7.375-.595L14.105 3.27a2.045 2.045 0 0 1 3.784 0l2.844 6.885l7.375.595a2.058 2.058 0 0 1 1.171 3.608Z" /></svg>
    </Icon>
  );
}
StarFilledIcon.displayName = 'Quorvel.DesignIcons.StarFilledIcon';
