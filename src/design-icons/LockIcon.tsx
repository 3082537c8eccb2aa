// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The body's edge lies between x 4 and 6, and the shackle's radii are 6 and 4, so both parts keep
 * the same 2-unit line.
 */
export function LockIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 10H22V7A6 6 0 0 0 10 7v3H6a2 2 0 0 0-2 2V26a2 2 0 0 0 2 2H26a2 2 0 0 0 2-2V12a2 2 0 0 0-2-2ZM12 7a4 4 0 0 1 8 0v3H12ZM26 26H6V12H26V26Z" /></svg>
    </Icon>
  );
}
LockIcon.displayName = 'Quorvel.DesignIcons.LockIcon';
