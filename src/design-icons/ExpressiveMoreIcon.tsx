// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws an outlined square with a plus in place of its upper-right corner, in a 48-unit box. The
 * top edge stops at x=25 and the right edge starts at y=23, leaving 4 units clear around the plus
 * centred on (36, 12).
 */
export function ExpressiveMoreIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><path d="M37 11V6a1 1 0 0 0-1-1a1 1 0 0 0-1 1v5H30a1 1 0 0 0-1 1a1 1 0 0 0 1 1h5v5a1 1 0 0 0 1 1a1 1 0 0 0 1-1V13h5a1 1 0 0 0 1-1a1 1 0 0 0-1-1H37ZM8 13H24a1 1 0 0 0 1-1a1 1 0 0 0-1-1H8q-1.243 0-2.121.879Q5 12.757 5 14V40q0 1.243.879 2.121Q6.757 43 8 43H34q1.243 0 2.121-.879Q37 41.243 37 40V24a1 1 0 0 0-1-1a1 1 0 0 0-1 1V40q0 .414-.293.707Q34.414 41 34 41H8q-.414 0-.707-.293Q7 40.414 7 40V14q0-.414.293-.707Q7.586 13 8 13Z" /></svg>
    </Icon>
  );
}
ExpressiveMoreIcon.displayName = 'Quorvel.DesignIcons.ExpressiveMoreIcon';
