// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws two equal horizontal bars, each 2 units thick with rounded ends. Their centres, y=12 and
 * y=20, lie 4 units either side of the middle.
 */
export function EqualIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 20a1 1 0 0 1-1 1H5a1 1 0 0 1 0-2H27a1 1 0 0 1 1 1ZM5 13H27a1 1 0 0 0 0-2H5a1 1 0 0 0 0 2Z" /></svg>
    </Icon>
  );
}
EqualIcon.displayName = 'Quorvel.DesignIcons.EqualIcon';
