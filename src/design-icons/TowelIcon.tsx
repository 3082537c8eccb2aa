// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two separate holes form the hanging front, one ending at y 23 and the next starting at 25. The 2
 * units left between them are the stripe near the hem.
 */
export function TowelIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25 3H9A3 3 0 0 0 6 6V27a2 2 0 0 0 2 2H22a2 2 0 0 0 2-2V6a1 1 0 0 1 2 0V19a1 1 0 0 0 2 0V6a3 3 0 0 0-3-3ZM9 5H22.171A2.98 2.98 0 0 0 22 6V23H8V6A1 1 0 0 1 9 5ZM8 27V25H22v2Z" /></svg>
    </Icon>
  );
}
TowelIcon.displayName = 'Quorvel.DesignIcons.TowelIcon';
