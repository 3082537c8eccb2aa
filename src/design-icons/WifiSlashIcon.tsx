// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The slash and the left parts of all three arcs form one contour, so moving the slash means
 * redrawing the arcs' ends as well. Two further contours continue the outer and middle arcs on the
 * right, starting a little away from the slash; the smallest arc has no right-hand piece. The dot
 * is a separate path centred on (16, 25.5).
 */
export function WifiSlashIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26.74 26.328a1 1 0 1 1-1.48 1.345l-6.5-7.144a7.5 7.5 0 0 0-7.176.905a1 1 0 1 1-1.178-1.616A9.429 9.429 0 0 1 16 18c.16 0 .319 0 .478.013l-3.365-3.702a13.5 13.5 0 0 0-5.488 2.603a1 1 0 0 1-1.409-.164a1 1 0 0 1 .159-1.404a15.534 15.534 0 0 1 5.214-2.707L8.671 9.425a19.429 19.429 0 0 0-5.036 3a1 1 0 0 1-1.27-1.55A21.484 21.484 0 0 1 7.25 7.858L5.26 5.673A1 1 0 1 1 6.74 4.328Zm2.895-15.453a21.538 21.538 0 0 0-16.385-4.7a1 1 0 1 0 .25 1.984A19.791 19.791 0 0 1 16 8a19.531 19.531 0 0 1 12.365 4.421a1 1 0 0 0 1.27-1.546Zm-5.26 6.039a1 1 0 0 0 1.405-.163a1 1 0 0 0-.162-1.405a15.531 15.531 0 0 0-6.467-3.025a1 1 0 1 0-.401 1.959a13.515 13.515 0 0 1 5.625 2.634Z" /><path d="M16 24a1.5 1.5 0 1 0 1.5 1.5A1.5 1.5 0 0 0 16 24Z" /></svg>
    </Icon>
  );
}
WifiSlashIcon.displayName = 'Quorvel.DesignIcons.WifiSlashIcon';
