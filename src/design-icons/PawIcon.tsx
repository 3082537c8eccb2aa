// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Four toe rings and a larger pad, mirrored about x = 16: the toe centres at 5.5 and 26.5 add up
 * to 32, as do 11.5 and 20.5. The nonzero rule applies, so the holes exist only because inner
 * contours run opposite to outer ones. Reversing an inner contour would fill that shape in.
 */
export function PawIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26.5 10A3.5 3.5 0 1 0 30 13.5A3.5 3.5 0 0 0 26.5 10Zm0 5A1.5 1.5 0 1 1 28 13.5A1.5 1.5 0 0 1 26.5 15ZM9 13.5A3.5 3.5 0 1 0 5.5 17A3.5 3.5 0 0 0 9 13.5ZM5.5 15A1.5 1.5 0 1 1 7 13.5A1.5 1.5 0 0 1 5.5 15Zm6-4A3.5 3.5 0 1 0 8 7.5A3.5 3.5 0 0 0 11.5 11Zm0-5A1.5 1.5 0 1 1 10 7.5A1.5 1.5 0 0 1 11.5 6Zm9 5A3.5 3.5 0 1 0 17 7.5A3.5 3.5 0 0 0 20.5 11Zm0-5A1.5 1.5 0 1 1 19 7.5A1.5 1.5 0 0 1 20.5 6Zm2.89 12.608a4.413 4.413 0 0 1-2.109-2.643a5.5 5.5 0 0 0-10.562 0a4.406 4.406 0 0 1-2.094 2.638A5 5 0 0 0 11 28a4.935 4.935 0 0 0 1.94-.391a8.011 8.011 0 0 1 6.109 0a5 5 0 0 0 4.341-9ZM21 26a3 3 0 0 1-1.181-.241a10.018 10.018 0 0 0-7.649 0a3 3 0 0 1-2.589-5.408a6.403 6.403 0 0 0 3.058-3.833a3.5 3.5 0 0 1 6.722 0a6.409 6.409 0 0 0 3.067 3.838A3 3 0 0 1 21 26Z" /></svg>
    </Icon>
  );
}
PawIcon.displayName = 'Quorvel.DesignIcons.PawIcon';
