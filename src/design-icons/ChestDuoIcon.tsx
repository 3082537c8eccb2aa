// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a chest in two tones of a single colour: a 20% opacity layer under an opaque outline.
 * The tint is notched at x 14 to 18, down to y=18, so it stays out of the keyhole at x 15 to 17.
 */
export function ChestDuoIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path opacity=".2" d="M29 14V24a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V14H14v4h4V14Z" /><path d="M23 5H9a7.008 7.008 0 0 0-7 7V24a2 2 0 0 0 2 2H28a2 2 0 0 0 2-2V12a7.008 7.008 0 0 0-7-7Zm5 7v1H24V7.1A5.009 5.009 0 0 1 28 12ZM17 17H15V13h2Zm-3 2h4a1 1 0 0 0 1-1V15h3v9H10V15h3v3a1 1 0 0 0 1 1Zm5-6V12a1 1 0 0 0-1-1H14a1 1 0 0 0-1 1v1H10V7H22v6ZM8 7.1V13H4V12A5.009 5.009 0 0 1 8 7.1ZM4 15H8v9H4Zm24 9H24V15h4v9Z" /></svg>
    </Icon>
  );
}
ChestDuoIcon.displayName = 'Quorvel.DesignIcons.ChestDuoIcon';
