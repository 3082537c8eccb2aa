// The business's connections to its malls. Outside Singapore nothing is asked.
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import type { gtoConnectionsQuery } from '#src/core/graphql/types.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { askReporting, useReportingQuery, writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import * as documents from './mallGto.graphql.ts';
import { GTO_CONNECTION_STATUS, GTO_COUNTRY, GTO_FLAG } from './wire.ts';

export type GtoConnection = gtoConnectionsQuery['gtoConnections'][number];

export const GTO_SLUG = INTEGRATION_ID.MALL_GTO;
export const GTO_PATH = ADD_ONS_PATHS.integration(GTO_SLUG);

const { ENABLED, FAILED, DISABLED } = GTO_CONNECTION_STATUS;

/** For the card and the page among the add-ons. */
export async function readGtoStatus(): Promise<AddOnStatus> {
  const { gtoIntegration, gtoConnections } = dataOf(await askReporting(documents.gtoIntegration, {}));
  // Checked first, so a business without the integration is disabled whatever connections the
  // answer holds.
  if (!gtoIntegration) return 'disabled';
  // One failed connection is enough to ask for attention, even when the others work.
  return gtoConnections.some(({ status }) => status === FAILED) ? 'attention' : 'enabled';
}

/**
 * Gives the query variables, or `undefined` when the flag is off or the business is in another
 * country. Both hooks below go through it, so the condition for asking is kept in one place.
 */
function useQuestion() {
  const isOn = useFlag(GTO_FLAG);
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  return isOn && countryCode === GTO_COUNTRY ? {} : undefined;
}

/**
 * Passes on neither the error nor the loading state, so a caller can't tell a read that failed
 * from one still under way.
 */
export function useGtoIntegration() {
  const { data } = useReportingQuery(documents.gtoIntegration, useQuestion());
  return data?.gtoIntegration;
}

/** The list follows other windows and the malls' servers. */
export function useGtoConnectionList() {
  const { data, error, isLoading, reload, retry } = useReportingQuery(
    documents.gtoConnections,
    useQuestion(),
  );
  return { data, loading: isLoading, error, retry, refetchConnectionList: reload };
}

/**
 * Reads the whole list and searches it for the id. A missing connection is thrown as `GONE`
 * instead of returned as `undefined`, so callers can count on getting a connection.
 */
export async function readGtoConnection(id: string) {
  const { gtoConnections } = dataOf(await askReporting(documents.gtoConnections, {}));
  const connection = gtoConnections.find((one) => one.id === id);
  if (!connection) throw GONE;
  return connection;
}

/**
 * The connections may be left out while they are still being read, which counts as having none.
 * `Pick` limits them to the fields used here, so a caller needn't supply complete connections.
 */
interface LocationQuestion {
  locationId: string;
  connections?: readonly Pick<GtoConnection, 'id' | 'locationId' | 'status' | 'gtoPosInterfaceName'>[];
}

/** Only a connection that works counts. */
export function resolveGtoLocationStatus({ locationId, connections = [] }: LocationQuestion) {
  // Both conditions belong in the same search. If location 7 has the failed connection 1 and then
  // the enabled connection 2, this passes over 1 and finds 2; searching by location alone would
  // stop at 1.
  const working = connections.find((one) => one.locationId === locationId && one.status === ENABLED);
  // The fallback has the same fields as a real connection, so callers can read `status` without
  // checking first whether anything was found.
  const { status, gtoPosInterfaceName, id } = working ?? {
    status: DISABLED,
    gtoPosInterfaceName: '',
    id: '',
  };
  return { status, gtoPosInterfaceName, id };
}

/**
 * Identifies the connection by its own id, not by its location, as a location can have more than
 * one.
 */
export const disconnectGtoConnection = (connectionId: string) =>
  withOutcome(writeReporting(documents.gtoDisconnectConnection, { connectionId }), {
    done: __('SFTP connection disconnected.'),
    failed: __('Failed to disconnect SFTP connection.'),
  });

/**
 * Asks for the file's address at the moment of the click, then downloads from it. A failure in
 * either step ends in the same notice instead of a rejected promise, so a button can call this
 * without handling errors.
 */
export async function downloadGtoExport(exportId: string) {
  try {
    const { gtoExport } = dataOf(await askReporting(documents.gtoExport, { exportId }));
    await downloadFile(gtoExport.url, { withCredentials: true });
  } catch (error) {
    reportAndToastError(error, __('The file couldn’t be downloaded. Please try again.'));
  }
}
