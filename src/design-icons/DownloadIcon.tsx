// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a downward arrow above an open tray. The arrow's tip reaches about y=19, below the tops of
 * the tray's sides at y=17, so it appears to drop into it.
 */
export function DownloadIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 18v8a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V18a1 1 0 0 1 2 0v7H26V18a1 1 0 0 1 2 0Zm-12.707.708a1 1 0 0 0 1.415 0l5-5a1 1 0 0 0-1.415-1.415L17 15.586V4a1 1 0 0 0-2 0V15.586l-3.292-3.293a1 1 0 0 0-1.415 1.415Z" /></svg>
    </Icon>
  );
}
DownloadIcon.displayName = 'Quorvel.DesignIcons.DownloadIcon';
