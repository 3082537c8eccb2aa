// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The dome and the horizon line share one contour, and an inner cutout of radius 7, wound the
 * other way, hollows the sun out down to y = 19. The dome's centre is at y = 18, so slightly more
 * than half a circle shows. Four rays and the lower line are separate contours.
 */
export function SunHorizonIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M30 19H24.944A9.193 9.193 0 0 0 25 18A9 9 0 0 0 7 18a9.193 9.193 0 0 0 .056 1H2a1 1 0 0 0 0 2H30a1 1 0 0 0 0-2ZM9 18a7 7 0 1 1 13.926 1H9.074A7.016 7.016 0 0 1 9 18Zm18 7a1 1 0 0 1-1 1H6a1 1 0 0 1 0-2H26a1 1 0 0 1 1 1ZM9.105 5.448a1 1 0 0 1 1.79-.895l1 2a1 1 0 0 1-1.79.895Zm-7 6.105a1 1 0 0 1 1.343-.447l2 1a1 1 0 0 1-.895 1.789l-2-1a1 1 0 0 1-.448-1.342Zm24 1.895a1 1 0 0 1 .448-1.342l2-1a1 1 0 1 1 .895 1.789l-2 1a1 1 0 0 1-1.343-.447Zm-6-6.895l1-2a1 1 0 0 1 1.79.895l-1 2a1 1 0 1 1-1.79-.895Z" /></svg>
    </Icon>
  );
}
SunHorizonIcon.displayName = 'Quorvel.DesignIcons.SunHorizonIcon';
