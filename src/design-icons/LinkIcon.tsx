// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two open links, one at the upper right reaching left to x 12 and one at the lower left reaching
 * right to x 20, so they overlap across the middle. Each is a single contour tracing both sides of
 * its band, which is why neither needs a hole. The h0 commands draw nothing.
 */
export function LinkIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M30 11.029a6.804 6.804 0 0 1-2 4.625L23.656 20a6.784 6.784 0 0 1-4.828 2h-.007A6.829 6.829 0 0 1 12 14.98a1 1 0 0 1 2 .056A4.828 4.828 0 0 0 18.823 20h0a4.799 4.799 0 0 0 3.413-1.414l4.344-4.343a4.829 4.829 0 0 0-6.829-6.829L18.376 8.789a1 1 0 0 1-1.413-1.414L18.338 6A6.831 6.831 0 0 1 28 6a6.858 6.858 0 0 1 2 5.029ZM13.625 23.208L12.25 24.583A4.801 4.801 0 0 1 8.825 26h0a4.829 4.829 0 0 1-3.411-8.242L9.75 13.414A4.829 4.829 0 0 1 18 16.964a1 1 0 0 0 2 .056A6.858 6.858 0 0 0 18 12a6.831 6.831 0 0 0-9.659 0L4 16.344A6.828 6.828 0 0 0 8.82 28h0a6.785 6.785 0 0 0 4.83-2l1.375-1.375a1 1 0 0 0-1.4-1.417Z" /></svg>
    </Icon>
  );
}
LinkIcon.displayName = 'Quorvel.DesignIcons.LinkIcon';
