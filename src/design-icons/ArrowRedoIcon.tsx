// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * An arc from the lower left over the top to an arrowhead on the right. It has one drawing, so the
 * markup is the same for both reading directions.
 */
export function ArrowRedoIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M30 11v8a1 1 0 0 1-1 1H21a1 1 0 0 1 0-2h5.575L23.78 15.224A11 11 0 0 0 5 23a1 1 0 0 1-2 0a13 13 0 0 1 22.193-9.192L28 16.596V11a1 1 0 0 1 2 0Z" /></svg>
    </Icon>
  );
}
ArrowRedoIcon.displayName = 'Quorvel.DesignIcons.ArrowRedoIcon';
