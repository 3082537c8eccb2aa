// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two arrows side by side, down on the left at x 10 and up on the right at x 22. The second starts
 * relative to the first one's start, so moving the first moves both.
 */
export function ArrowDownUpIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M14.708 21.293a1 1 0 0 1 0 1.415l-4 4a1 1 0 0 1-1.415 0l-4-4a1 1 0 0 1 1.415-1.415L9 23.586V6a1 1 0 0 1 2 0V23.586l2.293-2.293a1 1 0 0 1 1.415 0Zm12-12l-4-4a1 1 0 0 0-1.415 0l-4 4a1 1 0 0 0 1.415 1.415L21 8.414V26a1 1 0 0 0 2 0V8.414l2.293 2.294a1 1 0 0 0 1.415-1.415Z" /></svg>
    </Icon>
  );
}
ArrowDownUpIcon.displayName = 'Quorvel.DesignIcons.ArrowDownUpIcon';
