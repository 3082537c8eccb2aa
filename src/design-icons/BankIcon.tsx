// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A roof on four columns above a ground line. The three gaps between the columns and the triangle
 * in the roof wind against the outline, which makes them holes.
 */
export function BankIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M3 13H6v8H4a1 1 0 0 0 0 2H28a1 1 0 0 0 0-2H26V13h3a1 1 0 0 0 .524-1.851l-13-8a1 1 0 0 0-1.048 0l-13 8A1 1 0 0 0 3 13Zm5 0h4v8H8Zm10 0v8H14V13Zm6 8H20V13h4ZM16 5.174L25.468 11H6.533ZM31 26a1 1 0 0 1-1 1H2a1 1 0 0 1 0-2H30a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
BankIcon.displayName = 'Quorvel.DesignIcons.BankIcon';
