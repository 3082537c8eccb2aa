// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

export function ArrowBendDownRightIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.708 19.708l-6 6a1 1 0 0 1-1.415-1.415L25.586 20H16A13.014 13.014 0 0 1 3 7A1 1 0 0 1 5 7A11.013 11.013 0 0 0 16 18h9.586l-4.293-4.292a1 1 0 0 1 1.415-1.415l6 6a1 1 0 0 1 0 1.415Z" /></svg>
    </Icon>
  );
}
ArrowBendDownRightIcon.displayName = 'Quorvel.DesignIcons.ArrowBendDownRightIcon';
