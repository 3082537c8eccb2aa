// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a heavy tick as a filled outline, not a stroke. Its round ends have radius 1.5, so the
 * line is 3 units thick.
 */
export function CheckBoldIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29.061 10.061l-16 16a1.5 1.5 0 0 1-2.125 0l-7-7a1.5 1.5 0 1 1 2.125-2.125L12 22.875L26.939 7.939a1.5 1.5 0 0 1 2.125 2.125Z" /></svg>
    </Icon>
  );
}
CheckBoldIcon.displayName = 'Quorvel.DesignIcons.CheckBoldIcon';
