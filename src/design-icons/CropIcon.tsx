// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws two interlocking L shapes like a crop tool. The upper-right L stops short of the other at
 * both ends, which leaves small gaps where the frames would otherwise touch.
 */
export function CropIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M30 24a1 1 0 0 1-1 1H25v4a1 1 0 0 1-2 0V25H8a1 1 0 0 1-1-1V9H3A1 1 0 0 1 3 7H7V3A1 1 0 0 1 9 3V23H29a1 1 0 0 1 1 1ZM12 9H23V20a1 1 0 0 0 2 0V8a1 1 0 0 0-1-1H12a1 1 0 0 0 0 2Z" /></svg>
    </Icon>
  );
}
CropIcon.displayName = 'Quorvel.DesignIcons.CropIcon';
