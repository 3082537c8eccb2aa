// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a single downward chevron as a filled outline 2 units thick, with its arms running at 45
 * degrees to a tip centred below x=16.
 */
export function ChevronDownIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.708 12.708l-10 10a1 1 0 0 1-1.415 0l-10-10a1 1 0 0 1 1.415-1.415L16 20.586l9.293-9.293a1 1 0 0 1 1.415 1.415Z" /></svg>
    </Icon>
  );
}
ChevronDownIcon.displayName = 'Quorvel.DesignIcons.ChevronDownIcon';
