// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Bars 2 units thick sit at y 8, 13, 18 and 23. The long ones span x 4 to 28 and the short ones 7
 * to 25, so both centre on 16.
 */
export function TextCenterIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 8A1 1 0 0 1 5 7H27a1 1 0 0 1 0 2H5A1 1 0 0 1 4 8Zm4 4a1 1 0 0 0 0 2H24a1 1 0 0 0 0-2Zm19 5H5a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Zm-3 5H8a1 1 0 0 0 0 2H24a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
TextCenterIcon.displayName = 'Quorvel.DesignIcons.TextCenterIcon';
