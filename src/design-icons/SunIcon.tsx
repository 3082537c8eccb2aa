// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws at the 32-unit viewBox scale in currentColor, and hands its props to Icon untouched. With
 * no fillRule the nonzero rule applies, so the ring's hole depends on the radius 6 circle running
 * against the radius 8 one.
 */
export function SunIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M15 5V2a1 1 0 0 1 2 0V5a1 1 0 0 1-2 0Zm9 11a8 8 0 1 1-8-8a8.009 8.009 0 0 1 8 8Zm-2 0a6 6 0 1 0-6 6a6.006 6.006 0 0 0 6-6ZM7.293 8.708A1 1 0 0 0 8.708 7.293l-2-2A1 1 0 0 0 5.293 6.708Zm0 14.585l-2 2a1 1 0 0 0 1.415 1.415l2-2a1 1 0 0 0-1.416-1.415ZM24 9a1 1 0 0 0 .708-.292l2-2a1 1 0 0 0-1.415-1.416l-2 2A1 1 0 0 0 24 9Zm.708 14.293a1 1 0 0 0-1.415 1.415l2 2a1 1 0 0 0 1.415-1.415ZM6 16a1 1 0 0 0-1-1H2a1 1 0 0 0 0 2H5a1 1 0 0 0 1-1ZM16 26a1 1 0 0 0-1 1v3a1 1 0 0 0 2 0V27a1 1 0 0 0-1-1ZM30 15H27a1 1 0 0 0 0 2h3a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
// Set as a literal, so React's tools show this name even if a bundler renames the function.
SunIcon.displayName = 'Quorvel.DesignIcons.SunIcon';
