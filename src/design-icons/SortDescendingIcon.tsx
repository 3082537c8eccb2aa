// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The vertical mirror image of SortAscendingIcon, with y becoming 32 - y: the shortest bar is on
 * top and the arrow points up. The arrow therefore still heads towards the shortest bar.
 */
export function SortDescendingIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M5 16a1 1 0 0 1 1-1h9a1 1 0 0 1 0 2H6a1 1 0 0 1-1-1ZM6 9h7a1 1 0 0 0 0-2H6A1 1 0 0 0 6 9ZM23 23H6a1 1 0 0 0 0 2H23a1 1 0 0 0 0-2Zm5.708-12.707l-5-5a1 1 0 0 0-1.415 0l-5 5a1 1 0 0 0 1.415 1.415L22 8.414V18a1 1 0 0 0 2 0V8.414l3.293 3.294a1 1 0 0 0 1.415-1.415Z" /></svg>
    </Icon>
  );
}
SortDescendingIcon.displayName = 'Quorvel.DesignIcons.SortDescendingIcon';
