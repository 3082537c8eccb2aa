// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Lines are 3 units wide: the body runs from x 3.5 outside to 6.5 inside, and the shackle's radii
 * are 6.5 and 3.5. LockIcon is the 2-unit form.
 */
export function LockBoldIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 9.5H22.5V7a6.5 6.5 0 0 0-13 0V9.5H6A2.5 2.5 0 0 0 3.5 12V26A2.5 2.5 0 0 0 6 28.5H26A2.5 2.5 0 0 0 28.5 26V12A2.5 2.5 0 0 0 26 9.5ZM12.5 7a3.5 3.5 0 0 1 7 0V9.5h-7Zm13 18.5H6.5v-13h19Z" /></svg>
    </Icon>
  );
}
LockBoldIcon.displayName = 'Quorvel.DesignIcons.LockBoldIcon';
