// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A diagonal shaft from the lower left to a corner at 25,7. The head is made of two straight arms,
 * one to the left and one down from that corner.
 */
export function ArrowUpRightIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M25 8V21a1 1 0 0 1-2 0V10.414L8.708 24.708a1 1 0 0 1-1.416-1.415L21.586 9H11a1 1 0 0 1 0-2H24a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
ArrowUpRightIcon.displayName = 'Quorvel.DesignIcons.ArrowUpRightIcon';
