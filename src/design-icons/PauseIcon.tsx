// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Ring of radius 13 and 11 around two bars 2 units wide. The bars are a third layer inside both
 * circles, so evenodd fills them. Their round ends stretch them from y = 11 to 21.
 */
export function PauseIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27ZM14 12v8a1 1 0 0 1-2 0V12a1 1 0 0 1 2 0Zm6 0v8a1 1 0 0 1-2 0V12a1 1 0 0 1 2 0Z" /></svg>
    </Icon>
  );
}
PauseIcon.displayName = 'Quorvel.DesignIcons.PauseIcon';
