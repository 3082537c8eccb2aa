// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Sky, front hill and back hill are three separate cutouts; what remains between them reads as the
 * ridge lines. The sun is a filled disc drawn back inside the sky cutout.
 */
export function ImageIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 5H5A2 2 0 0 0 3 7V25a2 2 0 0 0 2 2H27a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2Zm0 2V19.844l-3.259-3.258a2 2 0 0 0-2.828 0l-2.5 2.5l-5.5-5.5a2 2 0 0 0-2.828 0L5 18.671V7ZM5 21.5L11.5 15l10 10H5ZM27 25H24.329l-4.5-4.5l2.5-2.5L27 22.673V25ZM18 12.5A1.5 1.5 0 1 1 19.5 14A1.5 1.5 0 0 1 18 12.5Z" /></svg>
    </Icon>
  );
}
ImageIcon.displayName = 'Quorvel.DesignIcons.ImageIcon';
