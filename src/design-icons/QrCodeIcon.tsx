// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Three 10-unit frames with 6-unit holes fill three corners, and loose round-ended strokes fill
 * the fourth. The holes depend on winding opposite to their frames, as no evenodd rule is set. The
 * picture is fixed and takes no data from props.
 */
export function QrCodeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M13 5H7A2 2 0 0 0 5 7v6a2 2 0 0 0 2 2h6a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2Zm0 8H7V7h6v6Zm0 4H7a2 2 0 0 0-2 2v6a2 2 0 0 0 2 2h6a2 2 0 0 0 2-2V19a2 2 0 0 0-2-2Zm0 8H7V19h6v6ZM25 5H19a2 2 0 0 0-2 2v6a2 2 0 0 0 2 2h6a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2Zm0 8H19V7h6v6Zm-8 9V18a1 1 0 0 1 2 0v4a1 1 0 0 1-2 0Zm10-2a1 1 0 0 1-1 1H23v5a1 1 0 0 1-1 1H18a1 1 0 0 1 0-2h3V18a1 1 0 0 1 2 0v1h3a1 1 0 0 1 1 1Zm0 4v2a1 1 0 0 1-2 0V24a1 1 0 0 1 2 0Z" /></svg>
    </Icon>
  );
}
QrCodeIcon.displayName = 'Quorvel.DesignIcons.QrCodeIcon';
