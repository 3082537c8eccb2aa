// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two arrows chase each other, the second being the first turned half a circle: a point (x, y)
 * becomes (32 - x, 32 - y), so (3, 16) maps to (29, 16). Edit both contours together to keep that
 * symmetry.
 */
export function RepeatIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M3 16a9.01 9.01 0 0 1 9-9H25.586L24.293 5.708a1 1 0 0 1 1.415-1.416l3 3a1 1 0 0 1 0 1.416l-3 3a1 1 0 0 1-1.415-1.415L25.586 9H12a7.008 7.008 0 0 0-7 7a1 1 0 0 1-2 0Zm25-1a1 1 0 0 0-1 1a7.008 7.008 0 0 1-7 7H6.414l1.294-1.292a1 1 0 0 0-1.415-1.415l-3 3a1 1 0 0 0 0 1.415l3 3a1 1 0 0 0 1.415-1.415L6.414 25H20a9.01 9.01 0 0 0 9-9a1 1 0 0 0-1-1Z" /></svg>
    </Icon>
  );
}
RepeatIcon.displayName = 'Quorvel.DesignIcons.RepeatIcon';
