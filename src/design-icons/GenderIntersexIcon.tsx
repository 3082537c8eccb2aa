// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a ring with both an arrow to the upper right and a crossed stem below. Carrying two
 * attachments, the ring is smaller, with radii 8 and 6, than the single-attachment gender icons.
 */
export function GenderIntersexIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 3H21a1 1 0 0 0 0 2h2.586L20.443 8.144A8 8 0 1 0 14 21.935V24H11a1 1 0 0 0 0 2h3v3a1 1 0 0 0 2 0V26h3a1 1 0 0 0 0-2H16V21.935a7.99 7.99 0 0 0 5.73-12.25L25 6.414V9a1 1 0 0 0 2 0V4a1 1 0 0 0-1-1ZM15 20a6 6 0 1 1 6-6a6.006 6.006 0 0 1-6 6Z" /></svg>
    </Icon>
  );
}
GenderIntersexIcon.displayName = 'Quorvel.DesignIcons.GenderIntersexIcon';
