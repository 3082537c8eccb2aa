// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * An arrow points right into a bracket that is open on its left side. Unlike OpenInNewIcon, there
 * is no mirrored copy here, so this component draws the same direction for right-to-left text.
 */
export function SignInIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M17.708 16.708l-5 5a1 1 0 0 1-1.415-1.415L14.586 17H3a1 1 0 0 1 0-2H14.586l-3.293-3.292a1 1 0 0 1 1.415-1.415l5 5a1 1 0 0 1 0 1.415ZM25 4H17a1 1 0 0 0 0 2h7V26H17a1 1 0 0 0 0 2h8a1 1 0 0 0 1-1V5a1 1 0 0 0-1-1Z" /></svg>
    </Icon>
  );
}
SignInIcon.displayName = 'Quorvel.DesignIcons.SignInIcon';
