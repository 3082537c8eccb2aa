// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Three small windows in the lid and the large hollow in the body run clockwise against the
 * counterclockwise outline, so nonzero fill leaves them empty. The currency sign lies inside the
 * body's hollow, where winding is back at zero, and therefore shows as solid.
 */
export function TipJarIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M23 6.101V4a2 2 0 0 0-2-2H11A2 2 0 0 0 9 4V6.101A5.006 5.006 0 0 0 5 11V25a5 5 0 0 0 5 5H22a5 5 0 0 0 5-5V11a5.006 5.006 0 0 0-4-4.899ZM21 6H19V4h2ZM15 6V4h2V6ZM13 4V6H11V4ZM25 25a3 3 0 0 1-3 3H10a3 3 0 0 1-3-3V11a3 3 0 0 1 3-3H22a3 3 0 0 1 3 3Zm-5-5a3 3 0 0 1-3 3v1a1 1 0 0 1-2 0V23H14a1 1 0 0 1 0-2h3a1 1 0 0 0 0-2H15a3 3 0 0 1 0-6V12a1 1 0 0 1 2 0v1h1a1 1 0 0 1 0 2H15a1 1 0 0 0 0 2h2a3 3 0 0 1 3 3Z" /></svg>
    </Icon>
  );
}
TipJarIcon.displayName = 'Quorvel.DesignIcons.TipJarIcon';
