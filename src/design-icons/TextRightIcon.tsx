// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Mirrors the left-aligned drawing: short bars run from x 10 to 28 instead of 4 to 22. They keep
 * the same length of 18, and the edge shared with the long bars is 28.
 */
export function TextRightIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 8A1 1 0 0 1 5 7H27a1 1 0 0 1 0 2H5A1 1 0 0 1 4 8Zm23 4H11a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Zm0 5H5a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Zm0 5H11a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
TextRightIcon.displayName = 'Quorvel.DesignIcons.TextRightIcon';
