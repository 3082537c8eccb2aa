// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Four contours alternate in direction: the handset's edge, its hollow, the bubble's edge and its
 * hollow. Nonzero fill then leaves both shapes as outlines 2 units thick where the bubble is round
 * (radius 13 outside, 11 inside). The bubble's tail belongs to its two contours, so changing one
 * without the other makes the line uneven.
 */
export function WhatsappIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M23.448 18.105l-4-2a1 1 0 0 0-1 .063l-1.837 1.225a5.069 5.069 0 0 1-2-2l1.225-1.837a1 1 0 0 0 .063-1l-2-4A1 1 0 0 0 13 8a5 5 0 0 0-5 5A11.013 11.013 0 0 0 19 24a5 5 0 0 0 5-5a1 1 0 0 0-.552-.895ZM19 22a9.01 9.01 0 0 1-9-9a3 3 0 0 1 2.411-2.942l1.435 2.875L12.625 14.75a1 1 0 0 0-.091.939a7.059 7.059 0 0 0 3.768 3.769a1 1 0 0 0 .948-.083l1.826-1.217l2.875 1.434A3 3 0 0 1 19 22ZM16 3A13 13 0 0 0 4.523 22.11L3.104 26.366a2 2 0 0 0 2.53 2.53L9.89 27.478A13 13 0 1 0 16 3Zm0 24a10.984 10.984 0 0 1-5.507-1.476a1 1 0 0 0-.818-.084L5 27l1.559-4.675a1 1 0 0 0-.083-.817A11 11 0 1 1 16 27Z" /></svg>
    </Icon>
  );
}
WhatsappIcon.displayName = 'Quorvel.DesignIcons.WhatsappIcon';
