// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Long bars span x 4 to 28 and short ones 4 to 22, rounded ends included. The shared left edge at
 * 4 shows the alignment, so a change of width belongs on the right.
 */
export function TextLeftIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 8A1 1 0 0 1 5 7H27a1 1 0 0 1 0 2H5A1 1 0 0 1 4 8Zm1 6H21a1 1 0 0 0 0-2H5a1 1 0 0 0 0 2Zm22 3H5a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Zm-6 5H5a1 1 0 0 0 0 2H21a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
TextLeftIcon.displayName = 'Quorvel.DesignIcons.TextLeftIcon';
