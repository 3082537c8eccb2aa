// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The heavier form of ArrowUpIcon, with a shaft 3 units wide, from x 14.5 to 17.5, and the same
 * 1.5 radius at the foot and the ends of the head.
 */
export function ArrowUpBoldIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26.061 15.061a1.5 1.5 0 0 1-2.125 0L17.5 8.625V27a1.5 1.5 0 0 1-3 0V8.625L8.061 15.061a1.5 1.5 0 0 1-2.125-2.125l9-9a1.5 1.5 0 0 1 2.125 0l9 9a1.5 1.5 0 0 1 0 2.125Z" /></svg>
    </Icon>
  );
}
ArrowUpBoldIcon.displayName = 'Quorvel.DesignIcons.ArrowUpBoldIcon';
