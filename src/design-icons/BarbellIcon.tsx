// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A barbell seen from the side, the same on both halves, with two plates at each end and the bar
 * running from edge to edge of the box.
 */
export function BarbellIcon(props: IconProps) {
  // The four plates are hollowed out by shapes wound against the outline.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M31 15H30V11a2 2 0 0 0-2-2H26V8a2 2 0 0 0-2-2H21a2 2 0 0 0-2 2v7H13V8a2 2 0 0 0-2-2H8A2 2 0 0 0 6 8V9H4a2 2 0 0 0-2 2v4H1a1 1 0 0 0 0 2H2v4a2 2 0 0 0 2 2H6v1a2 2 0 0 0 2 2h3a2 2 0 0 0 2-2V17h6v7a2 2 0 0 0 2 2h3a2 2 0 0 0 2-2V23h2a2 2 0 0 0 2-2V17h1a1 1 0 0 0 0-2ZM4 21V11H6V21Zm7 3H8V8h3V24Zm13 0H21V8h3V21.978c0 .007 0 .015 0 .022c0 .008 0 .015 0 .023V24Zm4-3H26V11h2Z" /></svg>
    </Icon>
  );
}
BarbellIcon.displayName = 'Quorvel.DesignIcons.BarbellIcon';
