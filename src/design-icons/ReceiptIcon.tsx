// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A sheet with two text bars and a zigzag lower edge. The inner contour repeats the zigzag about 2
 * units higher to keep the border even, so changing one edge means changing both. Evenodd fills
 * the bars again inside the emptied sheet.
 */
export function ReceiptIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M9 13a1 1 0 0 1 1-1H22a1 1 0 0 1 0 2H10a1 1 0 0 1-1-1Zm1 5H22a1 1 0 0 0 0-2H10a1 1 0 0 0 0 2ZM29 7V26a1 1 0 0 1-1.447.894L24 25.118l-3.553 1.776a1 1 0 0 1-.894 0L16 25.118l-3.552 1.776a1 1 0 0 1-.895 0L8 25.118L4.448 26.894A1 1 0 0 1 3 26V7A2 2 0 0 1 5 5H27a2 2 0 0 1 2 2ZM27 7H5V24.383l2.553-1.278a1 1 0 0 1 .895 0L12 24.883l3.553-1.778a1 1 0 0 1 .895 0L20 24.883l3.553-1.778a1 1 0 0 1 .895 0L27 24.383Z" /></svg>
    </Icon>
  );
}
ReceiptIcon.displayName = 'Quorvel.DesignIcons.ReceiptIcon';
