// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bag of BagIcon with a plus sign at its lower right, centred on 25,23.
 */
export function BagAddIcon(props: IconProps) {
  // The bag's line stops at y 18 on the right and at x 17 along the bottom, which leaves room for
  // the plus. Changing the size of one means changing the other.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 22V19a1 1 0 0 0-1-1a1 1 0 0 0-1 1v3H21a1 1 0 0 0-1 1a1 1 0 0 0 1 1h3v3a1 1 0 0 0 1 1a1 1 0 0 0 1-1V24h3a1 1 0 0 0 1-1a1 1 0 0 0-1-1H26Z" /><path fillRule="evenodd" clipRule="evenodd" d="M4 27a2.016 2.016 0 0 1-1.5-.675a2 2 0 0 1-.491-1.56l1.782-15A2 2 0 0 1 5.791 8H10a6 6 0 0 1 6-6a6 6 0 0 1 6 6h4.204a2 2 0 0 1 2 1.765L29.064 17H29.05a1 1 0 0 1-1 1a1 1 0 0 1-1-1h-.005l-.826-7H5.791L4 25H16a1 1 0 0 1 1 1a1 1 0 0 1-1 1H4ZM20 8a4 4 0 0 0-4-4a4 4 0 0 0-4 4h8Z" /></svg>
    </Icon>
  );
}
BagAddIcon.displayName = 'Quorvel.DesignIcons.BagAddIcon';
