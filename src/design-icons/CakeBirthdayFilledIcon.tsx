// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a birthday cake with one candle, passing all props on to Icon. Evenodd cuts two nested
 * contours out of the silhouette: the middle of the flame and the base below the icing. Only the
 * scalloped icing layer is therefore a solid mass, and the base keeps a border 2 units wide.
 */
export function CakeBirthdayFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M29 14a3 3 0 0 0-3-3H17V9.875A4.008 4.008 0 0 0 20 6C20 2.5 16.695.261 16.555.168a1 1 0 0 0-1.11 0C15.305.261 12 2.5 12 6a4.008 4.008 0 0 0 3 3.875V11H6a3 3 0 0 0-3 3v2.916a5.105 5.105 0 0 0 1 3.03V25a3 3 0 0 0 3 3H25a3 3 0 0 0 3-3V19.946a5.105 5.105 0 0 0 1-3.03ZM14 6c0-1.696 1.25-3.057 2-3.724c.75.667 2 2.028 2 3.724a2 2 0 0 1-4 0ZM25 26H7a1 1 0 0 1-1-1V21.57A4.846 4.846 0 0 0 7.86 22a4.961 4.961 0 0 0 3.625-1.414A5.045 5.045 0 0 0 12 20a5 5 0 0 0 8 0a5.045 5.045 0 0 0 .516.584A4.959 4.959 0 0 0 24 22c.048 0 .095 0 .143 0A4.846 4.846 0 0 0 26 21.57V25a1 1 0 0 1-1 1Z" /></svg>
    </Icon>
  );
}
CakeBirthdayFilledIcon.displayName = 'Quorvel.DesignIcons.CakeBirthdayFilledIcon';
