// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * One stem from the top that forks into two arrows pointing down, at x 8 and x 24. It is a single
 * closed outline, so stem and branches join without overlapping shapes.
 */
export function ArrowsSplitIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.708 23.708l-4 4a1 1 0 0 1-1.415 0l-4-4a1 1 0 0 1 1.415-1.415L23 24.586V17.414l-7-7l-7 7v7.172l2.293-2.293a1 1 0 0 1 1.415 1.415l-4 4a1 1 0 0 1-1.416 0l-4-4a1 1 0 0 1 1.416-1.415L7 24.586V17a1 1 0 0 1 .293-.707L15 8.586V3a1 1 0 0 1 2 0V8.586l7.708 7.707A1 1 0 0 1 25 17v7.586l2.293-2.293a1 1 0 0 1 1.415 1.415Z" /></svg>
    </Icon>
  );
}
ArrowsSplitIcon.displayName = 'Quorvel.DesignIcons.ArrowsSplitIcon';
