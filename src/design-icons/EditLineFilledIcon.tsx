// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a pencil whose body is solid, with just the end cap hollow. The lower edge extends right
 * to x=28 as a 2-unit line beneath the pencil.
 */
export function EditLineFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.415 9.171L22.829 3.586a2 2 0 0 0-2.829 0L4.586 19A1.983 1.983 0 0 0 4 20.414V26a2 2 0 0 0 2 2H27a1 1 0 0 0 0-2H14.415l14-14a2 2 0 0 0 0-2.829ZM24 13.586L18.415 8l3-3L27 10.586Z" /></svg>
    </Icon>
  );
}
EditLineFilledIcon.displayName = 'Quorvel.DesignIcons.EditLineFilledIcon';
