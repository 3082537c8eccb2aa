import { createContext, use } from 'react';

export const TABLE_DEFAULTS = { variant: 'fullWidth', rowHeight: 'default', cellVariant: 'default' } as const;

/** In px; a row grows if its content needs more. */
export const ROW_HEIGHTS = { s: 44, default: 56, l: 72 };

interface TableState {
  dir: 'ltr' | 'rtl';
  draggedColumnId?: string;
}

export const TableContext = createContext<TableState | undefined>(undefined);
export const useTableContext = () => use(TableContext);
