// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a grip of six radius-1.5 dots in two columns and three rows. Columns are at x=11.5 and
 * x=20.5 and rows at y=7.5, 16 and 24.5, so the grid is centred on (16, 16).
 */
export function DragIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M13 7.5A1.5 1.5 0 1 1 11.5 6A1.5 1.5 0 0 1 13 7.5ZM20.5 9A1.5 1.5 0 1 0 19 7.5A1.5 1.5 0 0 0 20.5 9Zm-9 5.5A1.5 1.5 0 1 0 13 16a1.5 1.5 0 0 0-1.5-1.5Zm9 0A1.5 1.5 0 1 0 22 16a1.5 1.5 0 0 0-1.5-1.5Zm-9 8.5A1.5 1.5 0 1 0 13 24.5A1.5 1.5 0 0 0 11.5 23Zm9 0A1.5 1.5 0 1 0 22 24.5A1.5 1.5 0 0 0 20.5 23Z" /></svg>
    </Icon>
  );
}
DragIcon.displayName = 'Quorvel.DesignIcons.DragIcon';
