// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The side notches have radius 3 and the hollows curve around them with radius 5, which keeps the
 * border 2 units thick. The solid strip between the two hollows, x 11 to 13, is the divider.
 */
export function TicketIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 13a1 1 0 0 0 1-1V8a2 2 0 0 0-2-2H4A2 2 0 0 0 2 8v4a1 1 0 0 0 1 1a3 3 0 0 1 0 6a1 1 0 0 0-1 1v4a2 2 0 0 0 2 2H28a2 2 0 0 0 2-2V20a1 1 0 0 0-1-1a3 3 0 0 1 0-6ZM4 20.9a5 5 0 0 0 0-9.8V8h7V24H4Zm24 0V24H13V8H28v3.1a5 5 0 0 0 0 9.8Z" /></svg>
    </Icon>
  );
}
TicketIcon.displayName = 'Quorvel.DesignIcons.TicketIcon';
