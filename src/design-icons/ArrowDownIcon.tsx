// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The shaft spans x 15 to 17, centred in the 32-unit box. The outline does not cross itself, so
 * the even-odd rule makes no difference to what is filled.
 */
export function ArrowDownIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M25.708 18.708l-9 9a1 1 0 0 1-1.415 0l-9-9a1 1 0 0 1 1.415-1.415L15 24.586V5a1 1 0 0 1 2 0V24.586l7.293-7.293a1 1 0 0 1 1.415 1.415Z" /></svg>
    </Icon>
  );
}
ArrowDownIcon.displayName = 'Quorvel.DesignIcons.ArrowDownIcon';
