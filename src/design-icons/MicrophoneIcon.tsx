// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The capsule ends at y 22 and the inner edge of the cradle reaches y 24, so a 2-unit gap
 * separates them. The stand then runs down to y 31.
 */
export function MicrophoneIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 22a6.006 6.006 0 0 0 6-6V8A6 6 0 0 0 10 8v8a6.006 6.006 0 0 0 6 6ZM12 8a4 4 0 0 1 8 0v8a4 4 0 0 1-8 0Zm5 17.95V30a1 1 0 0 1-2 0V25.95A10.014 10.014 0 0 1 6 16a1 1 0 0 1 2 0a8 8 0 0 0 16 0a1 1 0 0 1 2 0a10.014 10.014 0 0 1-9 9.95Z" /></svg>
    </Icon>
  );
}
MicrophoneIcon.displayName = 'Quorvel.DesignIcons.MicrophoneIcon';
