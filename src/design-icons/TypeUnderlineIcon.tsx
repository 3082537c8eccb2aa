// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The letter's curve reaches down to y 25 and the line beneath starts at 27, so a 2-unit gap keeps
 * them apart. The line is also wider, x 7 to 25 against 8 to 24.
 */
export function TypeUnderlineIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M25 28a1 1 0 0 1-1 1H8a1 1 0 0 1 0-2H24a1 1 0 0 1 1 1Zm-9-3a8.009 8.009 0 0 0 8-8V7a1 1 0 0 0-2 0V17a6 6 0 0 1-12 0V7A1 1 0 0 0 8 7V17a8.009 8.009 0 0 0 8 8Z" /></svg>
    </Icon>
  );
}
TypeUnderlineIcon.displayName = 'Quorvel.DesignIcons.TypeUnderlineIcon';
