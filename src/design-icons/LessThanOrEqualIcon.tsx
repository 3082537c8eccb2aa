// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Mirror image of GreaterThanOrEqualIcon about x 16: the bar here spans x 5 to 26, there x 6 to
 * 27. A change to one shape needs the same change in the other.
 */
export function LessThanOrEqualIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M5 13a1 1 0 0 1 .654-.937l19-7a1 1 0 0 1 .691 1.875L8.893 13l16.452 6.061A1 1 0 0 1 25 21a1.016 1.016 0 0 1-.346-.061l-19-7A1 1 0 0 1 5 13ZM25 24H6a1 1 0 0 0 0 2H25a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
LessThanOrEqualIcon.displayName = 'Quorvel.DesignIcons.LessThanOrEqualIcon';
