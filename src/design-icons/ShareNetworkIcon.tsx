// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Three nodes and their two links are a single outer contour, so the joins show no seams. Evenodd
 * then opens a hole of radius 3 in each node of radius 5, centred on (8, 16), (22, 7) and (22,
 * 25).
 */
export function ShareNetworkIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M22 20a4.986 4.986 0 0 0-3.577 1.511L12.66 17.808a4.975 4.975 0 0 0 0-3.615l5.763-3.704A5 5 0 1 0 17.34 8.808l-5.762 3.703a5 5 0 1 0 0 6.978l5.762 3.704A5 5 0 1 0 22 20ZM22 4a3 3 0 1 1-3 3a3 3 0 0 1 3-3ZM8 19a3 3 0 1 1 3-3a3 3 0 0 1-3 3Zm14 9a3 3 0 1 1 3-3a3 3 0 0 1-3 3Z" /></svg>
    </Icon>
  );
}
ShareNetworkIcon.displayName = 'Quorvel.DesignIcons.ShareNetworkIcon';
