// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The upper layer is a rhombus opened by an oppositely wound cutout. For the layer below, only the
 * two lower edges are drawn, as one band, so it appears to be partly covered.
 */
export function StackIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M1.5 13.875l14 8a1 1 0 0 0 .993 0l14-8a1 1 0 0 0 0-1.737l-14-8.001a1 1 0 0 0-.993 0l-14 8.001a1 1 0 0 0 0 1.737ZM16 6.151L27.984 13L16 19.849L4.016 13ZM30.868 17.5a1 1 0 0 1-.368 1.375l-14 8a1 1 0 0 1-.992 0l-14.008-8a1 1 0 0 1 1-1.744L16 24.849l13.5-7.718a1 1 0 0 1 1.368.369Z" /></svg>
    </Icon>
  );
}
StackIcon.displayName = 'Quorvel.DesignIcons.StackIcon';
