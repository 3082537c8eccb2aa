// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A solid clock face with a short stroke at each upper corner.
 */
export function AlarmFilledIcon(props: IconProps) {
  // The hands run anticlockwise and the face clockwise, so under the default nonzero rule they
  // cancel out and the hands show as a gap.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M7.708 4.708l-4.001 4A1 1 0 0 1 2.293 7.293l4-4A1 1 0 0 1 7.708 4.708Zm22 2.584l-4-4a1 1 0 0 0-1.415 1.416l4 4a1 1 0 0 0 1.415-1.416ZM28 17A12 12 0 1 1 16 5A12.014 12.014 0 0 1 28 17Zm-4 0a1 1 0 0 0-1-1H17V10a1 1 0 0 0-2 0v7a1 1 0 0 0 1 1h7a1 1 0 0 0 1-1Z" /></svg>
    </Icon>
  );
}
AlarmFilledIcon.displayName = 'Quorvel.DesignIcons.AlarmFilledIcon';
