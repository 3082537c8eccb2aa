// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The inner contour ends at y 13, so the tube is hollow above that and solid below, down through
 * the radius 7 bulb, which reads as the filled level.
 */
export function ThermometerIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M20 18.26V5a4 4 0 0 0-8 0V18.26a7 7 0 1 0 8 0ZM16 3a2 2 0 0 1 2 2v8H14V5a2 2 0 0 1 2-2Z" /></svg>
    </Icon>
  );
}
ThermometerIcon.displayName = 'Quorvel.DesignIcons.ThermometerIcon';
