// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a round speech bubble with a notification dot at the upper right. The dot is a circle of
 * radius 4 around (25, 7). The bubble's ring is left open there, with round caps near (19, 4) and
 * (28, 13), so a clear gap surrounds the dot without any masking.
 */
export function ChatUnreadIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M21 7a4 4 0 1 1 8 0a4 4 0 1 1-8 0Z" /><path d="M26.638 13.209a11 11 0 0 1 .192.876a11.002 11.002 0 0 1-2.407 8.986A11 11 0 0 1 16 27a10.984 10.984 0 0 1-5.507-1.476a1 1 0 0 0-.818-.084L5 27l1.559-4.675a1 1 0 0 0-.083-.817a11 11 0 0 1-.818-9.263a11 11 0 0 1 6.571-6.579a11 11 0 0 1 6.174-.4l.02-.09a1 1 0 0 0 .622.217a1 1 0 0 0 1-1a1 1 0 0 0-1-1a1 1 0 0 0-.228.026l.023-.104A13 13 0 0 0 16 3A13 13 0 0 0 4.853 9.307a13 13 0 0 0-.33 12.803L3.104 26.366a2 2 0 0 0 .483 2.047a2 2 0 0 0 2.047.483L9.89 27.478a13 13 0 0 0 11.389.399a13 13 0 0 0 7.328-8.729a13 13 0 0 0-.011-6.339a1 1 0 0 0-.989-.854a1 1 0 0 0-1 1a1 1 0 0 0 .033.254h-.002Z" /></svg>
    </Icon>
  );
}
ChatUnreadIcon.displayName = 'Quorvel.DesignIcons.ChatUnreadIcon';
