// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two solid bars, each 9 units wide and 24 tall, span x from 5 to 14 and 18 to 27. They never
 * overlap, so the default fill rule is enough.
 */
export function PauseFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 6V26a2 2 0 0 1-2 2H20a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h5a2 2 0 0 1 2 2ZM12 4H7A2 2 0 0 0 5 6V26a2 2 0 0 0 2 2h5a2 2 0 0 0 2-2V6a2 2 0 0 0-2-2Z" /></svg>
    </Icon>
  );
}
PauseFilledIcon.displayName = 'Quorvel.DesignIcons.PauseFilledIcon';
