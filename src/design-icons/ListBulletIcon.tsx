// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Both drawings are rendered each time and nothing here picks one by text direction, so showing
 * just one rests on styles for the rtl-icon and ltr-icon classes. They mirror each other about x
 * 16: the bullets sit at x 5.5 for left-to-right and 32 - 5.5 = 26.5 for right-to-left, with bars
 * at x 10 to 28 and 4 to 22.
 */
export function ListBulletIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M22 8a1 1 0 0 0-1-1H5A1 1 0 0 0 5 9H21a1 1 0 0 0 1-1ZM5 15H21a1 1 0 0 1 0 2H5a1 1 0 0 1 0-2Zm0 8H21a1 1 0 0 1 0 2H5a1 1 0 0 1 0-2Z" /><path d="M26.5 6.5A1.5 1.5 0 1 1 25 8a1.5 1.5 0 0 1 1.5-1.5Zm0 8A1.5 1.5 0 1 1 25 16a1.5 1.5 0 0 1 1.5-1.5Zm0 8A1.5 1.5 0 1 1 25 24a1.5 1.5 0 0 1 1.5-1.5Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M10 8a1 1 0 0 1 1-1H27a1 1 0 0 1 0 2H11a1 1 0 0 1-1-1Zm17 7H11a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Zm0 8H11a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2Z" /><path d="M5.5 6.5A1.5 1.5 0 1 0 7 8A1.5 1.5 0 0 0 5.5 6.5Zm0 8A1.5 1.5 0 1 0 7 16a1.5 1.5 0 0 0-1.5-1.5Zm0 8A1.5 1.5 0 1 0 7 24a1.5 1.5 0 0 0-1.5-1.5Z" /></svg></span>
    </Icon>
  );
}
ListBulletIcon.displayName = 'Quorvel.DesignIcons.ListBulletIcon';
