// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a corner with straight arms and a moderate bend. It shares its end points with
 * CornerCircleIcon and CornerSharpIcon, so the three line up when swapped; just the bend between
 * the ends differs.
 */
export function CornerRoundedIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M20 5H5A1 1 0 0 0 4 6A1 1 0 0 0 5 7H20q.954 0 1.84.351q.963.381 1.696 1.113q.732.733 1.113 1.696Q25 11.046 25 12V27a1 1 0 0 0 1 1a1 1 0 0 0 1-1V12q0-1.335-.491-2.577Q25.975 8.075 24.95 7.05q-1.025-1.025-2.373-1.559Q21.335 5 20 5Z" /></svg>
    </Icon>
  );
}
CornerRoundedIcon.displayName = 'Quorvel.DesignIcons.CornerRoundedIcon';
