// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

export function CheckIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.708 9.708l-16 16a1 1 0 0 1-1.415 0l-7-7a1 1 0 0 1 1.415-1.415L12 23.586L27.293 8.293a1 1 0 0 1 1.415 1.415Z" /></svg>
    </Icon>
  );
}
CheckIcon.displayName = 'Quorvel.DesignIcons.CheckIcon';
