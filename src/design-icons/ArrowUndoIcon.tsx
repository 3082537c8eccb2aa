// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The mirror image of ArrowRedoIcon, with the arrowhead on the left and the arc ending at the
 * lower right. It too has one drawing for both reading directions.
 */
export function ArrowUndoIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 23a1 1 0 0 1-2 0A11 11 0 0 0 8.223 15.223L5.425 18H11a1 1 0 0 1 0 2H3a1 1 0 0 1-1-1V11a1 1 0 0 1 2 0v5.596l2.81-2.791A13 13 0 0 1 29 23Z" /></svg>
    </Icon>
  );
}
ArrowUndoIcon.displayName = 'Quorvel.DesignIcons.ArrowUndoIcon';
