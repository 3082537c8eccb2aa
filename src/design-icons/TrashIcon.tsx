// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The handle and the body are each hollowed by a clockwise contour. The two bars stand in the
 * body's hollow, centred on x 13 and 19, so they are evenly placed about the middle, 16.
 */
export function TrashIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 6H22V5a3 3 0 0 0-3-3H13a3 3 0 0 0-3 3V6H5A1 1 0 0 0 5 8H6V26a2 2 0 0 0 2 2H24a2 2 0 0 0 2-2V8h1a1 1 0 0 0 0-2ZM12 5a1 1 0 0 1 1-1h6a1 1 0 0 1 1 1V6H12ZM24 26H8V8H24ZM14 13v8a1 1 0 0 1-2 0V13a1 1 0 0 1 2 0Zm6 0v8a1 1 0 0 1-2 0V13a1 1 0 0 1 2 0Z" /></svg>
    </Icon>
  );
}
TrashIcon.displayName = 'Quorvel.DesignIcons.TrashIcon';
