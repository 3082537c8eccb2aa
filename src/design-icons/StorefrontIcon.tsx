// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Five clockwise cutouts in a counterclockwise silhouette form the picture: the sloping awning,
 * three scallops below it and the wall area. The scallops are 6 units wide with rounded ends of
 * radius 3, and the 2 units between them remain as ink.
 */
export function StorefrontIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 12a.986.986 0 0 0-.037-.275L27.169 5.45A2.009 2.009 0 0 0 25.25 4H6.75A2.009 2.009 0 0 0 4.831 5.45L3.039 11.725A.986.986 0 0 0 3 12H3v2a5 5 0 0 0 2 4v9a1 1 0 0 0 1 1H26a1 1 0 0 0 1-1V18a5 5 0 0 0 2-4V12ZM6.75 6h18.5l1.428 5H5.326ZM13 13h6v1a3 3 0 0 1-6 0Zm-2 0v1a3 3 0 0 1-4.39 2.658a.985.985 0 0 0-.227-.133A3 3 0 0 1 5 14V13ZM25 26H7V18.9A5.071 5.071 0 0 0 8 19a5 5 0 0 0 4-2a5 5 0 0 0 8 0a5 5 0 0 0 4 2a5.071 5.071 0 0 0 1-.1Zm.616-9.475a1.01 1.01 0 0 0-.225.131A3 3 0 0 1 21 14V13h6v1a3 3 0 0 1-1.384 2.525Z" /></svg>
    </Icon>
  );
}
StorefrontIcon.displayName = 'Quorvel.DesignIcons.StorefrontIcon';
