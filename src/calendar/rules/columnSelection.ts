interface Selection {
  areAllSelected: boolean;
  areSomeSelected: boolean;
}

/** What a checkbox over a list shows. `restrict` leaves out whoever does not work that day. */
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
