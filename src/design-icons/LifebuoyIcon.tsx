// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two rings, an outer one with radii 13 and 11 and an inner one of about 6 and 4, joined by four
 * diagonal spokes. The spokes are simply what the four curved cutouts between the rings leave
 * standing.
 */
export function LifebuoyIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm4.888 16.474a5.98 5.98 0 0 0 0-6.948L24.45 8.965a10.979 10.979 0 0 1 0 14.07ZM12 16a4 4 0 1 1 4 4a4 4 0 0 1-4-4ZM23.035 7.55l-3.561 3.563a5.98 5.98 0 0 0-6.948 0L8.965 7.55a10.979 10.979 0 0 1 14.07 0ZM7.55 8.965l3.563 3.561a5.98 5.98 0 0 0 0 6.948L7.55 23.035a10.979 10.979 0 0 1 0-14.07ZM8.965 24.45l3.561-3.562a5.98 5.98 0 0 0 6.948 0l3.561 3.562a10.979 10.979 0 0 1-14.07 0Z" /></svg>
    </Icon>
  );
}
LifebuoyIcon.displayName = 'Quorvel.DesignIcons.LifebuoyIcon';
