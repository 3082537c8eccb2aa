// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A small triangle above and the envelope's body below are cut out separately; the band left
 * between them forms the V of the flap.
 */
export function MailIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 6H4A1 1 0 0 0 3 7V24a2 2 0 0 0 2 2H27a2 2 0 0 0 2-2V7a1 1 0 0 0-1-1ZM25.429 8L16 16.644L6.571 8ZM27 24H5V9.274l10.324 9.463a1 1 0 0 0 1.352 0L27 9.274V24Z" /></svg>
    </Icon>
  );
}
MailIcon.displayName = 'Quorvel.DesignIcons.MailIcon';
