// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two diagonal arrows that point at each other across the centre. Their corners lie at 17,15 and
 * 15,17, so a small gap stays between them. ArrowOutSimpleIcon has the heads at the outer ends.
 */
export function ArrowInSimpleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.708 6.708L20.414 13H24a1 1 0 0 1 0 2H18a1 1 0 0 1-1-1V8a1 1 0 0 1 2 0v3.586l6.293-6.294a1 1 0 0 1 1.415 1.416ZM14 17H8a1 1 0 0 0 0 2h3.586L5.293 25.293a1 1 0 0 0 1.415 1.415L13 20.414V24a1 1 0 0 0 2 0V18a1 1 0 0 0-1-1Z" /></svg>
    </Icon>
  );
}
ArrowInSimpleIcon.displayName = 'Quorvel.DesignIcons.ArrowInSimpleIcon';
