// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bell itself is solid. The clapper below it is a bowl of outer radius 5 with an inner one of
 * radius 3 cut out, so it reads as a line.
 */
export function BellFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.725 21.993C27.031 20.798 26 17.416 26 13A10 10 0 1 0 6 13c0 4.418-1.032 7.798-1.726 8.993A2 2 0 0 0 6 25h5.101a5 5 0 0 0 9.798 0H26a2 2 0 0 0 1.725-3.007ZM16 27a3 3 0 0 1-2.827-2h5.655A3 3 0 0 1 16 27Z" /></svg>
    </Icon>
  );
}
BellFilledIcon.displayName = 'Quorvel.DesignIcons.BellFilledIcon';
