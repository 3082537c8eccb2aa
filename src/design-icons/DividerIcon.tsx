// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a horizontal bar between two outlined boxes. The bar is its own path from y=15 to y=17;
 * the boxes share a second path, where the even-odd rule hollows them out. Each box sits 4 units
 * from the bar.
 */
export function DividerIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M4 15H28a1 1 0 0 1 1 1a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1a1 1 0 0 1 1-1Z" /><path fillRule="evenodd" clipRule="evenodd" d="M26 3H6q-.828 0-1.414.586Q4 4.172 4 5V9q0 .828.586 1.414Q5.172 11 6 11H26q.828 0 1.414-.586Q28 9.828 28 9V5q0-.828-.586-1.414Q26.828 3 26 3ZM6 9V5H26V9H6ZM26 21H6q-.828 0-1.414.586Q4 22.172 4 23v4q0 .828.586 1.414Q5.172 29 6 29H26q.828 0 1.414-.586Q28 27.828 28 27V23q0-.828-.586-1.414Q26.828 21 26 21ZM6 27V23H26v4H6Z" /></svg>
    </Icon>
  );
}
DividerIcon.displayName = 'Quorvel.DesignIcons.DividerIcon';
