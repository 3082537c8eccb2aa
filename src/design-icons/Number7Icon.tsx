// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The digit starts with a relative move from (16, 27), where the inner circle began: adding 3.819
 * and -16.574 lands on (19.819, 10.426). Moving that circle's start would therefore drag the 7
 * along with it.
 */
export function Number7Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm3.819-16.574a1 1 0 0 1 .125.915l-4 11A1 1 0 0 1 15 23a.988.988 0 0 1-.341-.06a1 1 0 0 1-.599-1.281L17.573 12H13a1 1 0 0 1 0-2h6a1 1 0 0 1 .819.426Z" /></svg>
    </Icon>
  );
}
Number7Icon.displayName = 'Quorvel.DesignIcons.Number7Icon';
