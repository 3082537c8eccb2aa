// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a dollar sign with a full-height stem between x=15 and x=17. The two enclosed bowls, upper
 * left and lower right, are separate contours wound against the outline so that they stay open.
 */
export function CurrencyDollarIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M19 15H17V7h1a4 4 0 0 1 4 4a1 1 0 0 0 2 0a6.006 6.006 0 0 0-6-6H17V3a1 1 0 0 0-2 0V5H14a6 6 0 0 0 0 12h1v8H13a4 4 0 0 1-4-4a1 1 0 0 0-2 0a6.006 6.006 0 0 0 6 6h2v2a1 1 0 0 0 2 0V27h2a6 6 0 0 0 0-12Zm-5 0a4 4 0 0 1 0-8h1v8Zm5 10H17V17h2a4 4 0 0 1 0 8Z" /></svg>
    </Icon>
  );
}
CurrencyDollarIcon.displayName = 'Quorvel.DesignIcons.CurrencyDollarIcon';
