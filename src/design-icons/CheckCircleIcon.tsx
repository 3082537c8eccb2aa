// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a tick inside a circular ring. Under evenodd the tick is enclosed by three contours, its
 * own and both circles, so it is filled, while the space around it has two and stays empty.
 */
export function CheckCircleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M21.708 12.293a1 1 0 0 1 0 1.415l-7 7a1 1 0 0 1-1.415 0l-3-3a1 1 0 0 1 1.415-1.415L14 18.586l6.293-6.293a1 1 0 0 1 1.415 0ZM29 16A13 13 0 1 1 16 3A13.014 13.014 0 0 1 29 16Zm-2 0A11 11 0 1 0 16 27A11.013 11.013 0 0 0 27 16Z" /></svg>
    </Icon>
  );
}
CheckCircleIcon.displayName = 'Quorvel.DesignIcons.CheckCircleIcon';
