// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a plus sign in a 24-unit box, not the 32 units used by its neighbours. Bars are 2.25 thick
 * and run from 2.625 to 21.375, which centres them on 12.
 */
export function CompCheckboxPlusIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="M21.375 12a1.125 1.125 0 0 1-1.125 1.125H13.125V20.25a1.125 1.125 0 0 1-2.25 0V13.125H3.75a1.125 1.125 0 0 1 0-2.25h7.125V3.75a1.125 1.125 0 0 1 2.25 0v7.125H20.25A1.125 1.125 0 0 1 21.375 12Z" /></svg>
    </Icon>
  );
}
CompCheckboxPlusIcon.displayName = 'Quorvel.DesignIcons.CompCheckboxPlusIcon';
