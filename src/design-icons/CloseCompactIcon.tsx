// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a small diagonal cross as a single contour with rounded ends. It spans about 9 to 23 on
 * both axes, against 6 to 26 in CloseIcon, so it looks smaller at the same icon size.
 */
export function CloseCompactIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 14.586L10.707 9.293a1 1 0 0 0-1.414 0a1 1 0 0 0 0 1.414L14.586 16L9.293 21.293a1 1 0 0 0 0 1.414A1 1 0 0 0 10 23a1 1 0 0 0 .707-.293L16 17.414l5.293 5.293a1 1 0 0 0 1.414 0a1 1 0 0 0 0-1.414L17.414 16l5.293-5.293A1 1 0 0 0 23 10a1 1 0 0 0-.293-.707a1 1 0 0 0-1.414 0L16 14.586Z" /></svg>
    </Icon>
  );
}
CloseCompactIcon.displayName = 'Quorvel.DesignIcons.CloseCompactIcon';
