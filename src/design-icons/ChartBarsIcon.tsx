// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders three hollow bars rising from left to right on a baseline. The evenodd openings all end
 * at y=25 and are 7, 13 and 19 units high, a step of 6.
 */
export function ChartBarsIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 25H27V5a1 1 0 0 0-1-1H19a1 1 0 0 0-1 1v5H12a1 1 0 0 0-1 1v5H6a1 1 0 0 0-1 1v8H4a1 1 0 0 0 0 2H28a1 1 0 0 0 0-2ZM20 6h5V25H20Zm-7 6h5V25H13ZM7 18h4v7H7Z" /></svg>
    </Icon>
  );
}
ChartBarsIcon.displayName = 'Quorvel.DesignIcons.ChartBarsIcon';
