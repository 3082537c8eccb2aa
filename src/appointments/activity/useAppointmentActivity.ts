/*
 * Reads an appointment's activity and fills in the names that its entries lack. The entries go
 * through useWithClientNames first, which has missing clients loaded and copies their names from
 * the Redux store, and then through useActivityEmployees, which queries the employees that are
 * known by id alone.
 */
import { useState } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { appointments_appointmentActivity, getEmployees } from './activity.graphql.ts';
import type { AppointmentActivityEntry } from './AppointmentActivityEntry.ts';
import { useMissingActivityCustomers } from './useMissingActivityCustomers.ts';

type Entries = readonly AppointmentActivityEntry[];

/**
 * flatMap drops null and undefined, as an empty array adds nothing: ['7', null, '7', '8'] gives
 * ['7', '8'].
 */
const distinct = (ids: readonly (string | null | undefined)[]) => [...new Set(ids.flatMap((id) => id ?? []))];

/** The team members whom entries name by their id alone, also those who have left. */
function useActivityEmployees(entries: Entries) {
  const ids = distinct(
    entries.flatMap(({ employee, details }) => [
      employee?.firstName ? null : employee?.id,
      details?.previousEmployeeId,
      details?.newEmployeeId,
    ]),
  );
  // Paused while there are no ids, so that no request goes out for an empty list.
  const [{ data }] = useGatewayQuery({
    query: getEmployees,
    variables: { ids, withDeleted: true },
    pause: !ids.length,
  });
  return data?.employees.edges.map(({ node }) => node) ?? [];
}

function useWithClientNames(entries: Entries): Entries {
  const ids = distinct(entries.map(({ customer }) => (customer?.firstName ? null : customer?.id)));
  useMissingActivityCustomers(ids);
  // The selector makes a new array each time it runs. Without shallowEqual, every change of the
  // store would render the list again.
  const names = useSelector(
    (state: StoreState) => ids.map((id) => customerV2Selectors.getCustomerV2(state, id)?.firstName),
    shallowEqual,
  );
  return entries.map((entry) => {
    const { customer } = entry;
    // `names` has the same order as `ids`. A customer whose name came with the entry isn't in
    // `ids`, so the index is -1, the look-up gives undefined and the entry stays as it is.
    const firstName = customer && names[ids.indexOf(customer.id)];
    return firstName ? { ...entry, customer: { ...customer, firstName } } : entry;
  });
}

/** An appointment's history, oldest first, kept up to date. */
export function useAppointmentActivity(appointmentId: string) {
  const [{ data, error, fetching }, run] = useGatewayQuery({
    query: appointments_appointmentActivity,
    variables: { appointmentId },
    requestPolicy: 'network-only',
  });
  const retry = () => run({ requestPolicy: 'network-only' });

  // If a refresh fails, the list stays, since somebody may be writing a reply in it.
  const [known, setKnown] = useState(data);
  // Setting state while rendering makes React render again at once; the comparison keeps that from
  // repeating.
  if (data && data !== known) setKnown(data);
  const entries = useWithClientNames(known?.entries ?? []);
  const employees = useActivityEmployees(entries);
  // `entries` is undefined until the first answer, which tells loading from an empty history. An
  // error doesn't count while a retry is running.
  return { entries: known && entries, employees, hasFailed: Boolean(error) && !fetching, retry };
}
