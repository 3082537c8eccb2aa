/** Either the selected ids, or "all" with exceptions, which includes rows that were never loaded. */
export interface RowsConfig {
  /**
   * Decides which list counts: included when false, excluded when true. Under "all", included may
   * still hold ids, but they are ignored.
   */
  allSelected: boolean;
  /**
   * Holds for the rows displayed when it was worked out, so it must be worked out again when they
   * change.
   */
  allDisplayedSelected: boolean;
  included: readonly string[];
  excluded: readonly string[];
}

export interface SelectableList {
  /** The rows displayed now. */
  rowIds: readonly string[];
  totalCount?: number;
  hideSelectAll?: boolean;
  /** Keeps the selection when the filters or the search change. */
  alwaysPreserveSelectionState?: boolean;
}

export const EMPTY_ROWS_CONFIG: RowsConfig = {
  allSelected: false,
  allDisplayedSelected: false,
  included: [],
  excluded: [],
};
export const ALL_ROWS_CONFIG: RowsConfig = {
  ...EMPTY_ROWS_CONFIG,
  allSelected: true,
  allDisplayedSelected: true,
};

export function isSelectedIn({ allSelected, included, excluded }: RowsConfig): (id: string) => boolean {
  const listed = new Set(allSelected ? excluded : included);
  // With "a" excluded from "all", "a" gives true !== true, so it isn't selected, and "b" gives
  // false !== true, so it is.
  return (id) => listed.has(id) !== allSelected;
}

/**
 * The floor of 0 covers a total that has dropped below the number of exclusions.
 */
export const getSelectedCount = ({ allSelected, included, excluded }: RowsConfig, totalCount = 0) =>
  allSelected ? Math.max(totalCount - excluded.length, 0) : included.length;

export const isEverythingSelected = ({ allSelected, excluded }: RowsConfig) =>
  allSelected && !excluded.length;

const without = (ids: readonly string[], taken: readonly string[]) => {
  const gone = new Set(taken);
  return ids.filter((id) => !gone.has(id));
};

export const getSelectedIds = ({ allSelected, included, excluded }: RowsConfig, allIds: readonly string[]) =>
  without(allSelected ? allIds : included, excluded);

export const withDisplayed = (config: RowsConfig, rowIds: readonly string[]): RowsConfig => ({
  ...config,
  allDisplayedSelected: rowIds.every(isSelectedIn(config)),
});

/**
 * Leaves allDisplayedSelected as it was, so the result still has to go through withDisplayed.
 */
export const forgetRows = (config: RowsConfig, isGone: (id: string) => boolean): RowsConfig => ({
  ...config,
  included: config.included.filter((id) => !isGone(id)),
  excluded: config.excluded.filter((id) => !isGone(id)),
});

export function selectRows(
  config: RowsConfig,
  ids: readonly string[],
  isSelected: boolean,
  list: SelectableList,
): RowsConfig {
  const { rowIds, totalCount = 0, hideSelectAll, alwaysPreserveSelectionState } = list;
  const before = config.allSelected ? config.excluded : config.included;
  // Selecting under "all" and deselecting from a list of ids both shorten the list. The other two
  // cases extend it, and the Set drops duplicates: a, b plus b, c gives a, b, c.
  const listed = isSelected === config.allSelected ? without(before, ids) : [...new Set([...before, ...ids])];
  // A selection that survives new filters may contain rows that the total doesn't include.
  const isWholeList = !alwaysPreserveSelectionState && totalCount > 0 && listed.length === totalCount;

  if (config.allSelected) {
    // Here the list holds the exclusions: once they reach the total, nothing is left selected.
    return isWholeList ? EMPTY_ROWS_CONFIG : withDisplayed({ ...ALL_ROWS_CONFIG, excluded: listed }, rowIds);
  }
  // With hideSelectAll, a complete list stays a list of ids.
  return withDisplayed(
    { ...EMPTY_ROWS_CONFIG, included: listed, allSelected: isWholeList && !hideSelectAll },
    rowIds,
  );
}
