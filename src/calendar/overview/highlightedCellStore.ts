import { create } from 'zustand';

interface Cell {
  column?: number;
  row?: number;
}

// Between two cells the pointer is briefly on neither, so the mark stays for a moment.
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
