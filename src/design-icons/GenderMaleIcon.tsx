// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a ring with an arrow to the upper right. The ring is centred near (13, 19), off the middle
 * of the box, which leaves room for the arrowhead.
 */
export function GenderMaleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 4H21a1 1 0 0 0 0 2h3.586l-5.258 5.259a10 10 0 1 0 1.413 1.414L26 7.415V11a1 1 0 0 0 2 0V5a1 1 0 0 0-1-1ZM18.655 24.661a8 8 0 1 1 0-11.316a8.012 8.012 0 0 1 0 11.316Z" /></svg>
    </Icon>
  );
}
GenderMaleIcon.displayName = 'Quorvel.DesignIcons.GenderMaleIcon';
