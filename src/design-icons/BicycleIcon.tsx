// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The wheels have an outer radius of 6 and an inner one of 4, centred on 6,20 and 26,20, so
 * together they take up the full width.
 */
export function BicycleIcon(props: IconProps) {
  // The hole in each wheel detours round a frame tube, which keeps that tube filled right to the
  // hub.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 14a5.976 5.976 0 0 0-2.116.386L20.741 9H24a1 1 0 0 1 1 1a1 1 0 0 0 2 0a3 3 0 0 0-3-3H19a1 1 0 0 0-.864 1.5L19.593 11H12.408L10.364 7.5A1 1 0 0 0 9.5 7H6A1 1 0 0 0 6 9H8.926l1.714 2.939L8.676 14.633a6.016 6.016 0 1 0 1.615 1.18l1.449-1.988L15.636 20.5a1 1 0 1 0 1.728-1L13.574 13h7.185l1.399 2.396A6 6 0 1 0 26 14ZM10 20a4 4 0 1 1-2.526-3.718L5.193 19.408a1 1 0 1 0 1.615 1.177L9.089 17.46A3.985 3.985 0 0 1 10 20Zm16 4a4 4 0 0 1-2.814-6.84l1.95 3.34a1 1 0 1 0 1.728-1l-1.951-3.349A4 4 0 1 1 26 24Z" /></svg>
    </Icon>
  );
}
BicycleIcon.displayName = 'Quorvel.DesignIcons.BicycleIcon';
