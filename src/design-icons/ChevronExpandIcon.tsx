// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws two chevrons pointing away from each other, up and down, as one path inside Icon. Caller
 * props go to Icon, but the nested svg replaces any children passed in.
 */
export function ChevronExpandIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M22.708 21.293a1 1 0 0 1 0 1.415l-6 6a1 1 0 0 1-1.415 0l-6-6a1 1 0 0 1 1.415-1.415L16 26.586l5.293-5.293a1 1 0 0 1 1.415 0Zm-12-10.585L16 5.414l5.293 5.294a1 1 0 0 0 1.415-1.415l-6-6a1 1 0 0 0-1.415 0l-6 6a1 1 0 0 0 1.415 1.415Z" /></svg>
    </Icon>
  );
}
// React tools show this explicit string, so it holds even if a bundler shortens the function name.
ChevronExpandIcon.displayName = 'Quorvel.DesignIcons.ChevronExpandIcon';
