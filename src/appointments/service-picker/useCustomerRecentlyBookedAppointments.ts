/*
 * Loads a client's recent appointments and keeps the last answer together with the client and
 * location it belongs to. Each render compares these with the current arguments: an answer for
 * another client is ignored, while one for another location stays visible but counts as loading.
 */
import { useEffect, useState } from 'react';
import type { WireResource } from '#src/core/json-api/jsonApiDocument.ts';
import { readCustomerRecentlyBookedAppointments } from '#src/clients/shared/legacyCustomersApi.ts';

const LIMIT = 11;

export type RecentAppointment = WireResource<'recently-booked-appointments'>;

interface Answer {
  customerId: string;
  locationId?: string;
  list: readonly RecentAppointment[];
}

/** The client's recent appointments. The list is never shown for another client, even if loading fails. */
export function useCustomerRecentlyBookedAppointments(
  customerId: string | null,
  locationId?: string,
  skip = false,
) {
  const [answer, setAnswer] = useState<Answer>();
  const isWanted = Boolean(customerId) && !skip;

  useEffect(() => {
    if (!customerId || skip) return undefined;
    // The cleanup clears this, so a late response to earlier arguments can't overwrite a newer
    // one.
    let isNewest = true;
    // Called without a list after a failure. The same client's known list then stays, and loading
    // ends.
    const settle = (list?: Answer['list']) =>
      isNewest &&
      setAnswer((known) => ({
        customerId,
        locationId,
        list: list ?? (known?.customerId === customerId ? known.list : []),
      }));
    readCustomerRecentlyBookedAppointments(customerId, {
      limit: LIMIT,
      locationId,
      updateStore: false,
    }).then(
      ({ body }) => settle(body.data),
      () => settle(),
    );
    return () => {
      isNewest = false;
    };
  }, [customerId, locationId, skip]);

  const own = answer?.customerId === customerId ? answer : undefined;
  return {
    customerRecentlyBookedAppointments: own?.list ?? [],
    customerRecentlyBookedAppointmentsLoading: isWanted && (!own || own.locationId !== locationId),
  };
}
