/** Adds the team members who have just been booked to the columns in the address, so that the new boxes are visible. */
export function mergeBookingEmployeesIntoColumns<Selection extends string | null | undefined>(
  selection: Selection,
  items: readonly { employeeId?: string | null }[],
): Selection | string {
  const booked = items.flatMap(({ employeeId }) => (employeeId ? [`e-${employeeId}`] : []));
  if (selection?.includes('e-all') || !booked.length) return selection;
  return [...new Set([...(selection ? selection.split(',') : []), ...booked])].join(',');
}
