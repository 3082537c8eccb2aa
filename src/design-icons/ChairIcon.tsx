// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders an office chair from two independent paths. The first is the backrest, hollowed by an
 * inner contour that winds the other way; the second joins armrests, seat, stem and base in one
 * outline, so those parts cannot be moved separately.
 */
export function ChairIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M8.489 17.31a2 2 0 0 1-.469-1.592L9.735 3.717A2.01 2.01 0 0 1 11.715 2h8.57a2.01 2.01 0 0 1 1.98 1.718l1.715 12A2 2 0 0 1 22 18H10a2 2 0 0 1-1.511-.69ZM10 16H22L20.285 4H11.714Z" /><path d="M31 16a1 1 0 0 1-1 1H27.916A6.01 6.01 0 0 1 22 22H17v3h3a4 4 0 0 1 4 4a1 1 0 0 1-2 0a2 2 0 0 0-2-2H17v2a1 1 0 0 1-2 0V27H12a2 2 0 0 0-2 2a1 1 0 0 1-2 0a4 4 0 0 1 4-4h3V22H10a6.01 6.01 0 0 1-5.916-5H2a1 1 0 0 1 0-2H5a1 1 0 0 1 1 1a4 4 0 0 0 4 4H22a4 4 0 0 0 4-4a1 1 0 0 1 1-1h3a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
ChairIcon.displayName = 'Quorvel.DesignIcons.ChairIcon';
