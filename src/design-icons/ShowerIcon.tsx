// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The head and its pipe are one contour, with a triangle cut out by opposite winding. Four
 * separate dots of radius 1.5 form the spray. The pipe's round end touches x = 32, the edge of the
 * viewBox, so moving it right would clip it.
 */
export function ShowerIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M8 29.5A1.5 1.5 0 1 1 6.5 28A1.5 1.5 0 0 1 8 29.5ZM10.5 24A1.5 1.5 0 1 0 12 25.5A1.5 1.5 0 0 0 10.5 24Zm-8 0A1.5 1.5 0 1 0 4 25.5A1.5 1.5 0 0 0 2.5 24Zm4-4A1.5 1.5 0 1 0 8 21.5A1.5 1.5 0 0 0 6.5 20ZM32 5a1 1 0 0 1-1 1H27.414L23.933 9.483L21.225 25.331a2 2 0 0 1-3.386 1.083L5.589 14.164a2 2 0 0 1 1.086-3.388L22.518 8.068l3.774-3.775A1 1 0 0 1 27 4h4a1 1 0 0 1 1 1ZM21.776 10.224L7 12.75L19.25 25Z" /></svg>
    </Icon>
  );
}
ShowerIcon.displayName = 'Quorvel.DesignIcons.ShowerIcon';
