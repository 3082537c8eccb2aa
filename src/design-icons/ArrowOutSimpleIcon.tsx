// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two diagonal arrows that point away from each other, to the upper right and the lower left
 * corner. Their heads are at 27,5 and 5,27, and the shafts stop short of the centre.
 */
export function ArrowOutSimpleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27 6v6a1 1 0 0 1-2 0V8.414l-6.292 6.294a1 1 0 0 1-1.415-1.415L23.586 7H20a1 1 0 0 1 0-2h6a1 1 0 0 1 1 1ZM13.293 17.293L7 23.586V20a1 1 0 0 0-2 0v6a1 1 0 0 0 1 1h6a1 1 0 0 0 0-2H8.414l6.294-6.292a1 1 0 0 0-1.415-1.415Z" /></svg>
    </Icon>
  );
}
ArrowOutSimpleIcon.displayName = 'Quorvel.DesignIcons.ArrowOutSimpleIcon';
