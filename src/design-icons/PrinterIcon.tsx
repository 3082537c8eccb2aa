// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The indicator dot is a separate path, so it fills inside the body's empty area. In the main
 * path, evenodd cuts three openings from the silhouette: the sheet above, the sheet below and the
 * body between them.
 */
export function PrinterIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25 14.5A1.5 1.5 0 1 1 23.5 13A1.5 1.5 0 0 1 25 14.5Z" /><path fillRule="evenodd" clipRule="evenodd" d="M26.834 9H25V5a1 1 0 0 0-1-1H8A1 1 0 0 0 7 5V9H5.166C3.42 9 2 10.346 2 12V22a1 1 0 0 0 1 1H7v4a1 1 0 0 0 1 1H24a1 1 0 0 0 1-1V23h4a1 1 0 0 0 1-1V12c0-1.654-1.42-3-3.166-3ZM9 6H23V9H9ZM23 26H9V20H23Zm5-5H25V19a1 1 0 0 0-1-1H8a1 1 0 0 0-1 1v2H4V12c0-.551.524-1 1.166-1H26.834c.642 0 1.166.449 1.166 1Z" /></svg>
    </Icon>
  );
}
PrinterIcon.displayName = 'Quorvel.DesignIcons.PrinterIcon';
