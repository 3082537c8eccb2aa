// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Differs from ArrowBendDownRightIcon in its corner: the shaft turns at a right angle at the lower
 * left, rounded by 1 unit on the outside and sharp on the inside.
 */
export function ArrowElbowDownRightIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.708 22.708l-6 6a1 1 0 0 1-1.415-1.415L24.586 23H9a1 1 0 0 1-1-1V4a1 1 0 0 1 2 0V21H24.586l-4.293-4.292a1 1 0 0 1 1.415-1.415l6 6a1 1 0 0 1 0 1.415Z" /></svg>
    </Icon>
  );
}
ArrowElbowDownRightIcon.displayName = 'Quorvel.DesignIcons.ArrowElbowDownRightIcon';
