// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * With no fillRule, the default nonzero rule applies. The silhouette runs counterclockwise and the
 * face cutouts clockwise, so they cancel to holes. The strip left between the two top cutouts
 * continues down the right face to a round end.
 */
export function PackageIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.96 8.269l-11-6.019a1.985 1.985 0 0 0-1.92 0l-11 6.021A2 2 0 0 0 3 10.021V21.976a2 2 0 0 0 1.04 1.75l11 6.022a1.985 1.985 0 0 0 1.92 0l11-6.022A2 2 0 0 0 29 21.976V10.023a2 2 0 0 0-1.04-1.754ZM16 4L26.043 9.5l-3.722 2.038l-10.043-5.5Zm0 11L5.958 9.5l4.237-2.32l10.043 5.5ZM5 11.25l10 5.473V27.446L5 21.978ZM27 21.973h0L17 27.446V16.728l4-2.189V19a1 1 0 0 0 2 0V13.444l4-2.194V21.971Z" /></svg>
    </Icon>
  );
}
PackageIcon.displayName = 'Quorvel.DesignIcons.PackageIcon';
