// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders two overlapping speech bubbles with tails at opposite lower corners. The rear bubble's
 * opening is drawn only where the front one does not cover it, so no hidden edge shows through.
 */
export function ChatBubbleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 10H23V6a2 2 0 0 0-2-2H5A2 2 0 0 0 3 6V22a1 1 0 0 0 1.625.778L9 19.25V23a2 2 0 0 0 2 2H22.699l4.676 3.778A1 1 0 0 0 28 29a1 1 0 0 0 1-1V12a2 2 0 0 0-2-2ZM8.319 17.223L5 19.906V6H21V17H8.948a1 1 0 0 0-.629.223ZM27 25.906l-3.319-2.683A1 1 0 0 0 23.056 23H11V19H21a2 2 0 0 0 2-2V12h4Z" /></svg>
    </Icon>
  );
}
ChatBubbleIcon.displayName = 'Quorvel.DesignIcons.ChatBubbleIcon';
