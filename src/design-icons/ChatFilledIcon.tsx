// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a solid round speech bubble with its tail at the lower left, as one contour without
 * holes: a circle of radius 13 around (16, 16).
 */
export function ChatFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 16A13 13 0 0 1 9.89 27.478L5.634 28.896a2 2 0 0 1-2.53-2.53L4.523 22.11A13 13 0 1 1 29 16Z" /></svg>
    </Icon>
  );
}
ChatFilledIcon.displayName = 'Quorvel.DesignIcons.ChatFilledIcon';
