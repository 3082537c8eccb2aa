// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders an outlined payment card. The strip and the lower area are separate holes with a 2-unit
 * line between them, and the two dashes are filled inside the lower hole.
 */
export function CardIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 6H4A2 2 0 0 0 2 8V24a2 2 0 0 0 2 2H28a2 2 0 0 0 2-2V8a2 2 0 0 0-2-2Zm0 2v3H4V8Zm0 16H4V13H28V24Zm-2-3a1 1 0 0 1-1 1H21a1 1 0 0 1 0-2h4a1 1 0 0 1 1 1Zm-8 0a1 1 0 0 1-1 1H15a1 1 0 0 1 0-2h2a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
CardIcon.displayName = 'Quorvel.DesignIcons.CardIcon';
