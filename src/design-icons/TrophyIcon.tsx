// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The outline covers cup, handles, stem and foot in one contour, and three more cut the holes:
 * left handle, bowl and right handle. The bowl's hole spans x 8 to 24 inside walls reaching 6 and
 * 26, so each wall is 2 units thick.
 */
export function TrophyIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 8H26V6a1 1 0 0 0-1-1H7A1 1 0 0 0 6 6V8H3a2 2 0 0 0-2 2v2a5 5 0 0 0 5 5h.456A10.016 10.016 0 0 0 15 23.951V27H12a1 1 0 0 0 0 2h8a1 1 0 0 0 0-2H17V23.948c3.993-.404 7.305-3.205 8.51-6.948H26a5 5 0 0 0 5-5V10a2 2 0 0 0-2-2ZM6 15a3 3 0 0 1-3-3V10H6v4q0 .5.049 1Zm18-1.112c0 4.44-3.625 8.08-8 8.112a8 8 0 0 1-8-8V7H24ZM29 12a3 3 0 0 1-3 3h-.062A10.226 10.226 0 0 0 26 13.888V10h3Z" /></svg>
    </Icon>
  );
}
TrophyIcon.displayName = 'Quorvel.DesignIcons.TrophyIcon';
