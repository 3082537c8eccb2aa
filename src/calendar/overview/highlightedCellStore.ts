import { create } from 'zustand';

interface Cell {
  column?: number;
  row?: number;
}

// On its way from cell to cell the pointer is on none for a moment.
const LINGERS_FOR = 50;

const store = create<Cell>(() => ({}));
let leaving: ReturnType<typeof setTimeout> | undefined;

/** The cell under the pointer: its day and its row are marked in the heads. */
export const highlightedCellStore = Object.assign(store, {
  setHighlightedCell({ column, row }: Cell) {
    clearTimeout(leaving);
    const change = () => store.setState({ column, row });
    if (column === undefined && row === undefined) leaving = setTimeout(change, LINGERS_FOR);
    else change();
  },
});
