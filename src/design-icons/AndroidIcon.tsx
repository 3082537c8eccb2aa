// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A solid half-round head with two antennae, drawn in the text colour through currentColor.
 */
export function AndroidIcon(props: IconProps) {
  // The eyes wind against the head, which makes them holes. The second starts 9 units right of the
  // first, which moves its centre from x 11.5 to 20.5.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25.883 10.084c-.093-.093-.187-.183-.28-.271l3.105-3.105a1 1 0 0 0-1.415-1.416l-3.25 3.251a13.929 13.929 0 0 0-16.069.023L4.708 5.293A1 1 0 0 0 3.293 6.708L6.425 9.84A14.173 14.173 0 0 0 2 20.141V23a2 2 0 0 0 2 2H28a2 2 0 0 0 2-2V20a13.906 13.906 0 0 0-4.117-9.916ZM11.5 20A1.5 1.5 0 1 1 13 18.5A1.5 1.5 0 0 1 11.5 20Zm9 0A1.5 1.5 0 1 1 22 18.5A1.5 1.5 0 0 1 20.5 20Z" /></svg>
    </Icon>
  );
}
AndroidIcon.displayName = 'Quorvel.DesignIcons.AndroidIcon';
