// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The lower bowl is larger than the upper one, radius 6 against 5.5. Their holes use 4 and 3.5, so
 * the stroke is 2 units in both, as is the bar between y 14 and 16.
 */
export function TypeBoldIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M22.31 14.463A5.5 5.5 0 0 0 18.5 5H10A1 1 0 0 0 9 6V25a1 1 0 0 0 1 1H20a6 6 0 0 0 2.31-11.537ZM11 7h7.5a3.5 3.5 0 0 1 0 7H11Zm9 17H11V16h9a4 4 0 0 1 0 8Z" /></svg>
    </Icon>
  );
}
TypeBoldIcon.displayName = 'Quorvel.DesignIcons.TypeBoldIcon';
