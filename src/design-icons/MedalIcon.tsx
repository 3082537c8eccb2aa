// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two concentric rings around (16, 12), with radii 11 and 9, then 7 and 5. The ribbon hangs from
 * the outer ring down to y 31, with its lower edge notched upwards in the middle.
 */
export function MedalIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 12A11 11 0 1 0 9 20.479V30a1 1 0 0 0 1.448.895L16 28.125l5.554 2.776A1.009 1.009 0 0 0 22 31a1 1 0 0 0 1-1V20.479A10.981 10.981 0 0 0 27 12ZM7 12a9 9 0 1 1 9 9a9.01 9.01 0 0 1-9-9ZM21 28.383l-4.554-2.277a1 1 0 0 0-.895 0L11 28.383V21.796a10.986 10.986 0 0 0 10 0ZM16 19a7 7 0 1 0-7-7a7.008 7.008 0 0 0 7 7ZM16 7a5 5 0 1 1-5 5a5 5 0 0 1 5-5Z" /></svg>
    </Icon>
  );
}
MedalIcon.displayName = 'Quorvel.DesignIcons.MedalIcon';
