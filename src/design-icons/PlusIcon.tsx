// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * One contour walks around both arms, so no bars overlap at the centre. Each arm is 2 units wide
 * and runs from 4 to 28 including its round ends.
 */
export function PlusIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 16a1 1 0 0 1-1 1H17V27a1 1 0 0 1-2 0V17H5a1 1 0 0 1 0-2H15V5a1 1 0 0 1 2 0V15H27a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
PlusIcon.displayName = 'Quorvel.DesignIcons.PlusIcon';
