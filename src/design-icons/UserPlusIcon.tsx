// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The plus is a path of its own, 8 units wide and centred on (28, 17). It starts at x 24, 2 units
 * clear of the head, whose edge is at 13.5 + 8.5 = 22. Its right end touches the viewBox edge at
 * 32, so there is no room to move it right.
 */
export function UserPlusIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M24.766 24.356a1 1 0 0 1-1.532 1.288C20.719 22.649 17.261 21 13.5 21c-3.761 0-7.219 1.649-9.734 4.644a1 1 0 0 1-1.531-1.288c1.867-2.222 4.19-3.801 6.771-4.646a8.5 8.5 0 1 1 8.988 0c2.581.845 4.904 2.424 6.772 4.646ZM13.5 19A6.5 6.5 0 1 0 7 12.5A6.508 6.508 0 0 0 13.5 19Z" /><path d="M32 17a1 1 0 0 1-1 1H29v2a1 1 0 0 1-2 0V18H25a1 1 0 0 1 0-2h2V14a1 1 0 0 1 2 0v2h2a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
UserPlusIcon.displayName = 'Quorvel.DesignIcons.UserPlusIcon';
