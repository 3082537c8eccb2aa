// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a button frame with a mouse pointer over its lower right corner. The frame is an open
 * outline that stops at the right and bottom edges, leaving room for the pointer. In the second
 * path, evenodd turns the inner contour into a hole, so the pointer is hollow.
 */
export function ButtonIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27 8v4a1 1 0 0 0 1 1a1 1 0 0 0 1-1V8q0-.828-.586-1.414Q27.828 6 27 6H5q-.828 0-1.414.586Q3 7.172 3 8V22q0 .828.586 1.414Q4.172 24 5 24h8a1 1 0 0 0 1-1a1 1 0 0 0-1-1H5V8H27Z" /><path fillRule="evenodd" clipRule="evenodd" d="M16.056 14.671a1 1 0 0 0-.016.609l3.5 12a1 1 0 0 0 .479.597a1 1 0 0 0 .761.083a1 1 0 0 0 .611-.506l2.553-5.01l5.01-2.553a1 1 0 0 0 .437-1.345a1 1 0 0 0-.562-.49l-11.5-4a1 1 0 0 0-.765.044a1 1 0 0 0-.508.571Zm2.447 1.911l2.251 7.717l1.555-3.053a1 1 0 0 1 .437-.437l3.21-1.635l-7.453-2.592Z" /></svg>
    </Icon>
  );
}
ButtonIcon.displayName = 'Quorvel.DesignIcons.ButtonIcon';
