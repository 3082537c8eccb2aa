// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Lens rim and handle share one outer contour. The circle of radius 9 inside it runs the other
 * way, which opens the lens under the nonzero rule.
 */
export function SearchIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.708 27.293l-6.259-6.258a11.014 11.014 0 1 0-1.414 1.414l6.258 6.259a1 1 0 0 0 1.415-1.415ZM5 14a9 9 0 1 1 9 9a9.01 9.01 0 0 1-9-9Z" /></svg>
    </Icon>
  );
}
SearchIcon.displayName = 'Quorvel.DesignIcons.SearchIcon';
