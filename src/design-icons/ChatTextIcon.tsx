// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a round speech bubble containing two lines of text. The lines wind in opposite
 * directions, yet both are filled, because the bubble's interior counts zero and the nonzero rule
 * accepts either +1 or -1.
 */
export function ChatTextIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M21 14a1 1 0 0 1-1 1H12a1 1 0 0 1 0-2h8a1 1 0 0 1 1 1Zm-1 3H12a1 1 0 0 0 0 2h8a1 1 0 0 0 0-2Zm9-1A13 13 0 0 1 9.89 27.478L5.634 28.896a2 2 0 0 1-2.53-2.53L4.523 22.11A13 13 0 1 1 29 16Zm-2 0A11 11 0 1 0 6.476 21.508a1 1 0 0 1 .083.817L5 27l4.675-1.559a.981.981 0 0 1 .316-.052a1 1 0 0 1 .5.135A11 11 0 0 0 27 16Z" /></svg>
    </Icon>
  );
}
ChatTextIcon.displayName = 'Quorvel.DesignIcons.ChatTextIcon';
