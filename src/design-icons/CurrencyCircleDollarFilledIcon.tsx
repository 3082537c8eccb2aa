// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints a solid disc with a dollar sign cut through it. The S and its short stem ends form one
 * inner contour, which the even-odd rule leaves transparent so the background shows.
 */
export function CurrencyCircleDollarFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm1.5 19H17v1a1 1 0 0 1-2 0V22H13a1 1 0 0 1 0-2h4.5a1.5 1.5 0 0 0 0-3h-3a3.5 3.5 0 0 1 0-7H15V9a1 1 0 0 1 2 0v1h2a1 1 0 0 1 0 2H14.5a1.5 1.5 0 0 0 0 3h3a3.5 3.5 0 0 1 0 7Z" /></svg>
    </Icon>
  );
}
CurrencyCircleDollarFilledIcon.displayName = 'Quorvel.DesignIcons.CurrencyCircleDollarFilledIcon';
