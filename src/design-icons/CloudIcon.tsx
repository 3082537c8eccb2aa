// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a cloud outline from a radius-11 lobe and a smaller radius-8 lobe on its left. The large
 * lobe's line continues inside the shape and stops in a rounded tip.
 */
export function CloudIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M20 5a11.011 11.011 0 0 0-9.839 6.084A8 8 0 1 0 9 27H20A11 11 0 0 0 20 5Zm0 20H9A6 6 0 0 1 9 13c.138 0 .275 0 .411.014A11 11 0 0 0 9 16a1 1 0 0 0 2 0a9 9 0 1 1 9 9Z" /></svg>
    </Icon>
  );
}
CloudIcon.displayName = 'Quorvel.DesignIcons.CloudIcon';
