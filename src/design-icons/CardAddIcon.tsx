// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a payment card with a plus sign at its lower right. The card outline stops near (29, 15)
 * and (17, 25) to keep clear of the plus, which is a separate path centred on (25, 23).
 */
export function CardAddIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 13v1a1 1 0 0 0 1 1a1 1 0 0 0 1-1V8q0-.828-.586-1.414Q28.828 6 28 6H4q-.828 0-1.414.586Q2 7.172 2 8V24q0 .828.586 1.414Q3.172 26 4 26H16a1 1 0 0 0 1-1a1 1 0 0 0-1-1H4V13H28Zm0-2V8H4v3H28Z" /><path fillRule="evenodd" clipRule="evenodd" d="M26 22V19a1 1 0 0 0-1-1a1 1 0 0 0-1 1v3H21a1 1 0 0 0-1 1a1 1 0 0 0 1 1h3v3a1 1 0 0 0 1 1a1 1 0 0 0 1-1V24h3a1 1 0 0 0 1-1a1 1 0 0 0-1-1H26Z" /></svg>
    </Icon>
  );
}
CardAddIcon.displayName = 'Quorvel.DesignIcons.CardAddIcon';
