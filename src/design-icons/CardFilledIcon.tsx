// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a solid payment card. The stripe and the two short dashes wind against the card's
 * outline, so they are transparent cutouts that show the background.
 */
export function CardFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 6H4A2 2 0 0 0 2 8V24a2 2 0 0 0 2 2H28a2 2 0 0 0 2-2V8a2 2 0 0 0-2-2ZM17 22H15a1 1 0 0 1 0-2h2a1 1 0 0 1 0 2Zm8 0H21a1 1 0 0 1 0-2h4a1 1 0 0 1 0 2ZM4 11V8H28v3Z" /></svg>
    </Icon>
  );
}
CardFilledIcon.displayName = 'Quorvel.DesignIcons.CardFilledIcon';
