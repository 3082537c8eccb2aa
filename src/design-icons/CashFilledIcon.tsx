// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a banknote with solid corners and a solid centre disc. The inner contour winds against
 * the border and empties the note, and the disc winds with the border, so it is filled again.
 */
export function CashFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M21 16a5 5 0 1 1-5-5a5 5 0 0 1 5 5ZM31 8V24a1 1 0 0 1-1 1H2a1 1 0 0 1-1-1V8A1 1 0 0 1 2 7H30a1 1 0 0 1 1 1Zm-2 5.794A7.098 7.098 0 0 1 24.206 9H7.794A7.098 7.098 0 0 1 3 13.794v4.412A7.098 7.098 0 0 1 7.794 23H24.206A7.098 7.098 0 0 1 29 18.206Z" /></svg>
    </Icon>
  );
}
CashFilledIcon.displayName = 'Quorvel.DesignIcons.CashFilledIcon';
