// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints a disc of about radius 13 with a lowercase f carved out. The f is part of the single
 * outer contour and opens at the bottom edge, so there is no separate hole and no fill rule to
 * keep.
 */
export function FacebookIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 16A13.02 13.02 0 0 1 17.556 28.908a.5.5 0 0 1-.556-.5V19h3a1 1 0 0 0 1-1.066A1.021 1.021 0 0 0 19.969 17H17V14a2 2 0 0 1 2-2h2a1 1 0 0 0 1-1.066A1.021 1.021 0 0 0 20.966 10H19a4 4 0 0 0-4 4v3H12a1 1 0 0 0-1 1.066A1.021 1.021 0 0 0 12.034 19H15v9.41a.5.5 0 0 1-.555.5A13.019 13.019 0 0 1 3.009 15.511c.25-6.75 5.717-12.237 12.472-12.5A13.015 13.015 0 0 1 29 16Z" /></svg>
    </Icon>
  );
}
FacebookIcon.displayName = 'Quorvel.DesignIcons.FacebookIcon';
