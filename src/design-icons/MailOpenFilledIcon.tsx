// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Just three areas are cut out: the left and right triangles and the strip along the bottom. The
 * raised flap above them stays solid, up to its peak at y 3.
 */
export function MailOpenFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.555 11.168l-12-8a1 1 0 0 0-1.11 0l-12 8A1 1 0 0 0 3 12V25a2 2 0 0 0 2 2H27a2 2 0 0 0 2-2V12a1 1 0 0 0-.445-.832ZM12.09 19L5 24V13.941Zm2.046 1h3.728l7.079 5H7.058Zm5.774-1L27 13.941V24Z" /></svg>
    </Icon>
  );
}
MailOpenFilledIcon.displayName = 'Quorvel.DesignIcons.MailOpenFilledIcon';
