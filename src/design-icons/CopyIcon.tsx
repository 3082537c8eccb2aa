// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws two overlapping sheets, the front one at the lower left. The rear sheet's outline omits
 * the corner behind the front sheet, so no line shows through.
 */
export function CopyIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 4H11a1 1 0 0 0-1 1v5H5a1 1 0 0 0-1 1V27a1 1 0 0 0 1 1H21a1 1 0 0 0 1-1V22h5a1 1 0 0 0 1-1V5a1 1 0 0 0-1-1ZM20 26H6V12H20Zm6-6H22V11a1 1 0 0 0-1-1H12V6H26Z" /></svg>
    </Icon>
  );
}
CopyIcon.displayName = 'Quorvel.DesignIcons.CopyIcon';
