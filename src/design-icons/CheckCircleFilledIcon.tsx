// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a solid disc with a tick cut out of it. The tick winds against the disc, so it is
 * transparent and takes on whatever background lies behind.
 */
export function CheckCircleFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm5.708 10.708l-7 7a1 1 0 0 1-1.415 0l-3-3a1 1 0 0 1 1.415-1.415L14 18.586l6.293-6.293a1 1 0 0 1 1.415 1.415Z" /></svg>
    </Icon>
  );
}
CheckCircleFilledIcon.displayName = 'Quorvel.DesignIcons.CheckCircleFilledIcon';
