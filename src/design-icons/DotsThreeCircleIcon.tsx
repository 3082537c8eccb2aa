// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws three dots in a ring. The ring path needs the even-odd rule for its hollow centre, while
 * the dots are a second path, centred on y=16 at x=10.5, 16 and 21.5.
 */
export function DotsThreeCircleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Z" /><path d="M17.5 16A1.5 1.5 0 1 1 16 14.5A1.5 1.5 0 0 1 17.5 16ZM23 16a1.5 1.5 0 1 1-1.5-1.5A1.5 1.5 0 0 1 23 16ZM12 16a1.5 1.5 0 1 1-1.5-1.5A1.5 1.5 0 0 1 12 16Z" /></svg>
    </Icon>
  );
}
DotsThreeCircleIcon.displayName = 'Quorvel.DesignIcons.DotsThreeCircleIcon';
