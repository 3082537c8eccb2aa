// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two layers share one colour through currentColor. The faint group at opacity .2 comes first, so
 * it paints underneath. Its discs of radius 3.5 reach halfway across the solid rings, which run
 * from 2.5 to 4.5, leaving no gap at the edge.
 */
export function PercentDuoIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><g opacity=".2"><path d="M11.975 7.025a3.5 3.5 0 1 1-4.95 0a3.5 3.5 0 0 1 4.95 0Zm13 13a3.5 3.5 0 1 0 0 4.95a3.5 3.5 0 0 0 0-4.95Z" /></g><path d="M25.708 7.705l-18 18A1 1 0 0 1 6.292 24.29l18.001-18a1 1 0 0 1 1.415 1.414ZM6.318 12.68a4.5 4.5 0 0 1 6.365-6.364h0A4.5 4.5 0 0 1 6.318 12.68ZM7 9.5a2.5 2.5 0 1 0 4.268-1.77h-.001A2.5 2.5 0 0 0 7 9.5Zm20 13a4.5 4.5 0 1 1-1.317-3.182h0A4.47 4.47 0 0 1 27 22.5Zm-2 0a2.5 2.5 0 1 0-.732 1.768A2.484 2.484 0 0 0 25 22.5Z" /></svg>
    </Icon>
  );
}
PercentDuoIcon.displayName = 'Quorvel.DesignIcons.PercentDuoIcon';
