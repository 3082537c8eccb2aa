// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The pendulum crosses the right side of the case and sticks out beyond it. It splits the space
 * inside, which is why a small triangle to its right is cut out separately.
 */
export function MetronomeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M23.393 14.355l3.347-3.682a1 1 0 0 0-1.48-1.346l-2.569 2.826l-2.15-6.759A1.993 1.993 0 0 0 18.635 4H13.364a1.993 1.993 0 0 0-1.906 1.394l-6.364 20A2 2 0 0 0 7 28H25a2 2 0 0 0 1.906-2.606ZM23.09 20H18.26l3.578-3.935ZM13.364 6h5.271l2.5 7.863L15.558 20H8.909ZM7 26l1.273-4H23.726L25 26Z" /></svg>
    </Icon>
  );
}
MetronomeIcon.displayName = 'Quorvel.DesignIcons.MetronomeIcon';
