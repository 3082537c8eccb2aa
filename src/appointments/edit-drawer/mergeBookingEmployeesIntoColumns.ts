/** The chosen columns ("e-7,r-3") with those of the team members who have just been booked, so that the new boxes show. */
export function mergeBookingEmployeesIntoColumns<Selection extends string | null | undefined>(
  selection: Selection,
  items: readonly { employeeId?: string | null }[],
): Selection | string {
  const booked = items.flatMap(({ employeeId }) => (employeeId ? `e-${employeeId}` : []));
  if (selection?.includes('e-all') || !booked.length) return selection;
  return [...new Set([...(selection ? selection.split(',') : []), ...booked])].join(',');
}
