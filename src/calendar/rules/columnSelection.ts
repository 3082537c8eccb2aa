interface Selection {
  areAllSelected: boolean;
  areSomeSelected: boolean;
}

/** The state of a checkbox over a list. `restrict` leaves out people who don't work that day. */
export function getSelectionSummary<Item>(
  items: readonly Item[],
  isSelected: (item: Item) => boolean,
  allSelected: boolean,
  restrict: boolean,
): Selection {
  const count = items.filter(isSelected).length;
  const areAllSelected = (!restrict && allSelected) || (items.length > 0 && count === items.length);
  return { areAllSelected, areSomeSelected: !areAllSelected && count > 0 };
}

export const isEmployeeColumnSelected = (
  employeeId: string,
  selection: Readonly<Record<string, boolean>>,
  contentIds: readonly string[],
  restrict: boolean,
) => selection[`employee-${employeeId}`] === true && (!restrict || contentIds.includes(employeeId));
