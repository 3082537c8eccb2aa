// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws three vertical sliders at x=7, 16 and 25, with ring knobs at y=17, 11 and 21. Each line is
 * merged with its radius-4 knob, and a radius-2 hole is cut after it, so moving a knob means
 * editing both contours.
 */
export function FiltersIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M8 13.125V5A1 1 0 0 0 6 5v8.125a4 4 0 0 0 0 7.75V27a1 1 0 0 0 2 0V20.875a4 4 0 0 0 0-7.75ZM7 19a2 2 0 1 1 2-2a2 2 0 0 1-2 2ZM17 7.125V5a1 1 0 0 0-2 0V7.125a4 4 0 0 0 0 7.75V27a1 1 0 0 0 2 0V14.875a4 4 0 0 0 0-7.75ZM16 13a2 2 0 1 1 2-2a2 2 0 0 1-2 2Zm13 8a4.008 4.008 0 0 0-3-3.875V5a1 1 0 0 0-2 0V17.125a4 4 0 0 0 0 7.75V27a1 1 0 0 0 2 0V24.875A4.008 4.008 0 0 0 29 21Zm-4 2a2 2 0 1 1 2-2a2 2 0 0 1-2 2Z" /></svg>
    </Icon>
  );
}
FiltersIcon.displayName = 'Quorvel.DesignIcons.FiltersIcon';
