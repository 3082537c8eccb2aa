// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints a solid crown in two pieces: the points end at y=20.5 and the band starts at y=22.5. The
 * band's sides continue the crown's slant across that 2-unit gap, so changing one piece means
 * realigning the other.
 */
export function CrownFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29.96 11.391c.009-.013.009-.026.009-.04h-.005a2 2 0 0 0-1.098-2.148a2 2 0 0 0-2.366.471L22.291 14.21L17.816 4.174a.125.125 0 0 1 0-.013A2 2 0 0 0 16 2.999a2 2 0 0 0-1.816 1.162a.125.125 0 0 1 0 .013L9.709 14.21L5.5 9.674a2 2 0 0 0-2.371-.479a2 2 0 0 0-1.098 2.156c.003.014.009.027.009.04L4.029 20.5H27.971l1.989-9.109ZM27.534 22.5H4.466l.409 1.875A2 2 0 0 0 6.839 26H25.16a2.001 2.001 0 0 0 1.965-1.625l.409-1.875Z" /></svg>
    </Icon>
  );
}
CrownFilledIcon.displayName = 'Quorvel.DesignIcons.CrownFilledIcon';
