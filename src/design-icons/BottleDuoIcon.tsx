// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A two-tone bottle with a pump: a full-strength outline and a tint of the same colour.
 */
export function BottleDuoIcon(props: IconProps) {
  // The tint, at opacity 0.2, is painted last. Its edge runs along the middle of the outline, at x
  // 6 between 5 and 7, so no gap shows between the two.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M23 12.1V11a4 4 0 0 0-4-4H17V4h4a1 1 0 0 1 1 1a1 1 0 0 0 2 0a3 3 0 0 0-3-3H13a1 1 0 0 0 0 2h2V7H13a4 4 0 0 0-4 4v1.1A5.009 5.009 0 0 0 5 17V27a2 2 0 0 0 2 2H25a2 2 0 0 0 2-2V17a5.009 5.009 0 0 0-4-4.9ZM13 9h6a2 2 0 0 1 2 2v1H11V11a2 2 0 0 1 2-2ZM25 27H7V17a3 3 0 0 1 3-3H22a3 3 0 0 1 3 3V27Z" /><path opacity=".2" d="M26 17V27a1 1 0 0 1-1 1H7a1 1 0 0 1-1-1V17a4 4 0 0 1 4-4H22a4 4 0 0 1 4 4Z" /></svg>
    </Icon>
  );
}
BottleDuoIcon.displayName = 'Quorvel.DesignIcons.BottleDuoIcon';
