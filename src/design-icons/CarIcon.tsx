// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a car seen from the front. The windscreen, the body and both wheels are holes wound
 * against the silhouette, while the two headlights wind the same way as those holes' surroundings
 * require to read as solid marks.
 */
export function CarIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M30 13H28.65L25.178 5.188A2 2 0 0 0 23.35 4H8.65A2 2 0 0 0 6.823 5.188L3.35 13H2a1 1 0 0 0 0 2H3V25a2 2 0 0 0 2 2H8a2 2 0 0 0 2-2V23H22v2a2 2 0 0 0 2 2h3a2 2 0 0 0 2-2V15h1a1 1 0 0 0 0-2ZM8.65 6h14.7l3.111 7H5.539ZM8 25H5V23H8Zm16 0V23h3v2Zm3-4H5V15H27ZM7 18a1 1 0 0 1 1-1h2a1 1 0 0 1 0 2H8a1 1 0 0 1-1-1Zm14 0a1 1 0 0 1 1-1h2a1 1 0 0 1 0 2H22a1 1 0 0 1-1-1Z" /></svg>
    </Icon>
  );
}
CarIcon.displayName = 'Quorvel.DesignIcons.CarIcon';
