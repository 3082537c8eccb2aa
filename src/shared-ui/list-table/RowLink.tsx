import type { ReactNode } from 'react';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { ROW_LINK } from '#src/design-system/table/TableBodyRow.tsx';

interface RowLinkProps {
  linkTo: string;
  children: ReactNode;
}

/** Makes what is in a row a link. The row itself is the tab stop and opens the same address. */
export const RowLink = ({ linkTo, children }: RowLinkProps) => (
  <BaseAnchor className={ROW_LINK} linkTo={linkTo} tabIndex={-1} draggable={false}>
    {children}
  </BaseAnchor>
);
