// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A briefcase in outline with a curved seam across it. The clasp lies inside the upper opening but
 * winds the same way as that opening, so the nonzero rule fills it again.
 */
export function BriefcaseIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 7H22V6a3 3 0 0 0-3-3H13a3 3 0 0 0-3 3V7H5A2 2 0 0 0 3 9V25a2 2 0 0 0 2 2H27a2 2 0 0 0 2-2V9a2 2 0 0 0-2-2ZM12 6a1 1 0 0 1 1-1h6a1 1 0 0 1 1 1V7H12ZM27 9v5.201A23 23 0 0 1 16 17A23.009 23.009 0 0 1 5 14.203V9Zm0 16H5V16.455A25.024 25.024 0 0 0 16 19a25.031 25.031 0 0 0 11-2.546V25ZM13 14a1 1 0 0 1 1-1h4a1 1 0 0 1 0 2H14a1 1 0 0 1-1-1Z" /></svg>
    </Icon>
  );
}
// React's developer tools show this name, which stays readable when a minifier shortens the
// function's own.
BriefcaseIcon.displayName = 'Quorvel.DesignIcons.BriefcaseIcon';
