// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders two chevrons pointing at each other, mirrored around y=16. The upper one spans y 4 to 12
 * and the lower one 20 to 28; they do not overlap, so evenodd leaves both solid.
 */
export function ChevronCollapseIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 9.586L10.707 4.293A1 1 0 0 0 10 4a1 1 0 0 0-.707.293a1 1 0 0 0 0 1.414l6 6a1 1 0 0 0 1.414 0l6-6A1 1 0 0 0 23 5a1 1 0 0 0-.293-.707a1 1 0 0 0-1.414 0L16 9.586Zm-.707 10.707l-6 6a1 1 0 0 0 0 1.414A1 1 0 0 0 10 28a1 1 0 0 0 .707-.293L16 22.414l5.293 5.293a1 1 0 0 0 1.414 0a1 1 0 0 0 0-1.414l-6-6a1 1 0 0 0-1.414 0Z" /></svg>
    </Icon>
  );
}
ChevronCollapseIcon.displayName = 'Quorvel.DesignIcons.ChevronCollapseIcon';
