// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a droplet outline with a short highlight arc at the lower right. The outline and its
 * cut-out run in opposite directions, while the arc runs with the cut-out, so it is filled inside
 * the empty interior.
 */
export function DropIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M21.75 5.969a31.774 31.774 0 0 0-5.181-4.788a1 1 0 0 0-1.148 0A31.774 31.774 0 0 0 10.25 5.969C6.814 9.915 5 14.075 5 18a11 11 0 0 0 22 0c0-3.925-1.814-8.085-5.25-12.031ZM16 27a9.01 9.01 0 0 1-9-9c0-7.154 6.934-13.125 9-14.75c2.066 1.625 9 7.594 9 14.75a9.01 9.01 0 0 1-9 9Zm6.986-7.832a7.2 7.2 0 0 1-5.82 5.818A1.094 1.094 0 0 1 17 25a1 1 0 0 1-.165-1.986c2.071-.349 3.829-2.106 4.18-4.181a1 1 0 0 1 1.973.335Z" /></svg>
    </Icon>
  );
}
DropIcon.displayName = 'Quorvel.DesignIcons.DropIcon';
