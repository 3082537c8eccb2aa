// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

export function ChatIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 0 0 4.523 22.11L3.104 26.366a2 2 0 0 0 2.53 2.53L9.89 27.478A13 13 0 1 0 16 3Zm0 24a10.984 10.984 0 0 1-5.507-1.476a1 1 0 0 0-.818-.084L5 27l1.559-4.675a1 1 0 0 0-.083-.817A11 11 0 1 1 16 27Z" /></svg>
    </Icon>
  );
}
ChatIcon.displayName = 'Quorvel.DesignIcons.ChatIcon';
