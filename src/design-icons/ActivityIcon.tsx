// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The caller's props go to Icon, except children: the drawing between the tags replaces those.
 */
export function ActivityIcon(props: IconProps) {
  // The even-odd rule empties the inner rectangle, which leaves a frame 2 units thick. A point on
  // the pulse line lies inside three outlines, an odd number, so it is filled again.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M5 5H27q.828 0 1.414.586Q29 6.172 29 7V25q0 .828-.586 1.414Q27.828 27 27 27H5q-.828 0-1.414-.586Q3 25.828 3 25V7q0-.828.586-1.414Q4.172 5 5 5ZM5 7V25H27V7H5Zm3 8h2.912l2.214-3.986a1 1 0 0 1 .599-.476a1 1 0 0 1 .761.088a1 1 0 0 1 .428.468L18.1 18.262l1.526-2.748A1 1 0 0 1 20.5 15H24a1 1 0 0 1 1 1a1 1 0 0 1-1 1H21.088l-2.214 3.986a1 1 0 0 1-.468.428a1 1 0 0 1-.765.019a1 1 0 0 1-.555-.527L13.9 13.738l-1.526 2.748A1 1 0 0 1 11.5 17H8a1 1 0 0 1-1-1a1 1 0 0 1 1-1Z" /></svg>
    </Icon>
  );
}
ActivityIcon.displayName = 'Quorvel.DesignIcons.ActivityIcon';
