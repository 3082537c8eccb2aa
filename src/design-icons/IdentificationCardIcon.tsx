// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A card frame from x 3 to 29 with a person on the left and two text lines on the right. The head
 * is a ring around (12, 15), radii 4 and 2, and the shoulders are an arc left open below.
 */
export function IdentificationCardIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25 14a1 1 0 0 1-1 1H19a1 1 0 0 1 0-2h5a1 1 0 0 1 1 1Zm-1 3H19a1 1 0 0 0 0 2h5a1 1 0 0 0 0-2ZM29 7V25a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V7A2 2 0 0 1 5 5H27a2 2 0 0 1 2 2ZM27 25V7H5V25H27ZM16.968 20.75a1 1 0 1 1-1.938.5C14.701 19.968 13.398 19 11.999 19c-1.399 0-2.701.968-3.031 2.25a1 1 0 1 1-1.938-.5a4.98 4.98 0 0 1 2.149-2.917a4 4 0 1 1 5.64 0a4.97 4.97 0 0 1 2.15 2.917ZM12 17a2 2 0 1 0-2-2a2 2 0 0 0 2 2Z" /></svg>
    </Icon>
  );
}
IdentificationCardIcon.displayName = 'Quorvel.DesignIcons.IdentificationCardIcon';
