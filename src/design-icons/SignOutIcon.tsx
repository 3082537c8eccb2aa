// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bracket is open on its right side and the arrow starts inside it, at x = 13, then runs out
 * to about x = 29. As in SignInIcon, only one direction is drawn.
 */
export function SignOutIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M15 27a1 1 0 0 1-1 1H6a1 1 0 0 1-1-1V5A1 1 0 0 1 6 4h8a1 1 0 0 1 0 2H7V26h7a1 1 0 0 1 1 1ZM28.708 15.293l-5-5a1 1 0 0 0-1.415 1.415L25.586 15H14a1 1 0 0 0 0 2H25.586l-3.293 3.293a1 1 0 0 0 1.415 1.415l5-5a1 1 0 0 0 0-1.415Z" /></svg>
    </Icon>
  );
}
SignOutIcon.displayName = 'Quorvel.DesignIcons.SignOutIcon';
