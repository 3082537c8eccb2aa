/*
 * The settings page for a business that reports to its malls: who enabled the add-on, which
 * locations are connected, and what state each connection is in. One query brings both the
 * connections and the malls, and the page hands them on to the edit modal, which picks its
 * connection by the id in the route. Location names come from the store through a separate read,
 * so the list can be drawn before they are known. Connecting and disabling are links to other
 * screens, while editing and disconnecting happen here.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { fetchEmployeeV2 } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsCard, SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import {
  disconnectGtoConnection,
  GTO_SLUG,
  type GtoConnection,
  readGtoConnection,
  useGtoConnectionList,
  useGtoIntegration,
} from './gtoConnections.ts';
import { type GtoValues, MallField, readGtoValues, SftpFields, toGtoInput } from './gtoForm.tsx';
import { gtoEditConnection } from './mallGto.graphql.ts';
import { GTO_CONNECTION_STATUS } from './wire.ts';

/** Shows nothing for a location that isn't connected. */
function GtoStatusBadge({ status }: { status: string }) {
  // The order of the two checks doesn't matter, since a status can equal only one of them; any
  // other falls through to `null`.
  if (status === GTO_CONNECTION_STATUS.FAILED) return <Tag variant="warning">{__('Action required')}</Tag>;
  if (status === GTO_CONNECTION_STATUS.ENABLED) return <Tag variant="positive">{__('Active')}</Tag>;
  return null;
}

/**
 * The page passes these through the modal's route, so the modal needs no query of its own to open.
 */
interface EditProps {
  connections: readonly GtoConnection[];
  malls: readonly { id: string; name: string }[];
}

/**
 * Edits everything but the location: `toGtoInput` leaves that out, and the connection is
 * identified by its id alone.
 */
function EditConnection({ connections, malls, match, closeModal }: RoutedModalProps & EditProps) {
  // The id comes from the route, so it may belong to a connection that is no longer in the list.
  // Nothing is drawn in that case.
  const connection = connections.find(({ id }) => id === match.params.connectionId);
  if (!connection) return null;
  const { id: connectionId, sftp } = connection;
  return (
    <FormBinding
      initialValues={readGtoValues(connection)}
      stored={{
        // Reads the connection anew instead of using the one from the list. `readGtoConnection`
        // throws if it has gone, and `readGtoValues` leaves both secrets blank here just as in the
        // initial values.
        read: async () => readGtoValues(await readGtoConnection(connectionId)),
        tables: ['gtoConnections'],
      }}
      onSubmit={saveAndClose({
        // Sends the full set of server details, not just the changed ones. A secret left blank
        // goes along as an empty string.
        save: (values: GtoValues) =>
          writeReporting(gtoEditConnection, { input: { connectionId, ...toGtoInput(values) } }),
        done: __('Connection saved.'),
        close: closeModal,
      })}
    >
      <SettingsModalForm title={__('Edit connection')} width="medium" onClose={closeModal}>
        <MallField malls={malls} />
        <SftpFields known={sftp.authenticationType} />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter and must match the one that `EditConnection` reads
 * from `match.params`; the id given to `navigateTo` ends up there.
 */
const EditConnectionModal = createModalRoute<EditProps>(EditConnection, 'connection', 'connectionId');

/**
 * Opening the dialog changes nothing by itself. `name` is only for the title, while the request
 * goes by `connectionId`.
 */
const askToDisconnect = (connectionId: string, name: string) =>
  confirm({
    title: __('Disconnect %{name}?', { name }),
    content: __('Its sales will no longer be sent to the mall.'),
    ctaLabel: __('Disconnect'),
    variant: 'destructive',
    // Returns the promise of the request, so the dialog receives it and `disconnectGtoConnection`
    // reports the outcome.
    onConfirm: () => disconnectGtoConnection(connectionId),
  });

function Activation() {
  // Without an integration, because it is still being read or there is none, both values are
  // `undefined`. The card is then drawn without the line about who enabled it.
  const { employeeId, activatedAt } = useGtoIntegration()?.activation ?? {};
  const { day } = useBusinessFormats();
  const employee = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, employeeId));
  // Depends on the id because the integration usually arrives after the first render, when there
  // is nobody to look up yet.
  useEffect(() => {
    // If the name can't be read, only the day is shown.
    if (employeeId) fetchEmployeeV2(employeeId).catch(() => {});
  }, [employeeId]);
  return (
    <SettingsCard
      title={__('Reports to your mall')}
      description={__('Each day’s sales are sent once the day is over.')}
      titleSuffix={
        <Button variant="secondary" linkTo={ADD_ONS_PATHS.disable(GTO_SLUG)}>
          {__('Disable')}
        </Button>
      }
    >
      {activatedAt && (
        <Text color="neutralFaded">
          {employee
            ? __('Enabled by %{name} on %{day}', {
                name: fullNameOf(employee),
                day: day(activatedAt),
              })
            : __('Enabled on %{day}', { day: day(activatedAt) })}
        </Text>
      )}
    </SettingsCard>
  );
}

/** Which location reports to which mall. */
export default function GtoDetailsTab() {
  const { data, error, retry } = useGtoConnectionList();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // A failed read is ignored: the connections can still be managed, only without their location
  // names.
  useEffect(() => void readLocationList().catch(() => {}), []);
  // The error is looked at only when there is no data, so a later failure doesn't take away a list
  // that is already on the page.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />;

  const { gtoConnections: connections, gtoMalls: malls } = data;
  // Falls back to an empty string, so the title of an item and of the disconnect dialog always
  // gets a string.
  const nameOf = (locationId: string) => locations.find(({ id }) => id === locationId)?.name ?? '';
  // True when at least one location has no connection at all. With locations 7 and 8 and one
  // connection for 7, location 8 makes it true. A failed connection counts as a connection here,
  // unlike in `resolveGtoLocationStatus`. While no locations are known, `some` gives false and the
  // button stays away.
  const hasFree = locations.some(({ id }) => !connections.some(({ locationId }) => locationId === id));
  return (
    <>
      <Activation />
      <SettingsSectionTitle
        title={__('Connections')}
        action={
          hasFree && (
            <Button variant="secondary" linkTo={ADD_ONS_PATHS.setup(GTO_SLUG)}>
              {__('Connect a location')}
            </Button>
          )
        }
      />
      {connections.length > 0 && (
        <SettingsList label={__('Connections')}>
          {connections.map(({ id, locationId, status, gtoPosInterfaceName }) => (
            <SettingsList.Item
              key={id}
              title={nameOf(locationId)}
              description={
                status === GTO_CONNECTION_STATUS.FAILED
                  ? __('The mall’s server isn’t accepting your sign-in details. Please check them.')
                  : gtoPosInterfaceName
              }
              value={<GtoStatusBadge status={status} />}
              onEdit={() => EditConnectionModal.navigateTo([id])}
              actions={[
                {
                  label: __('Disconnect'),
                  isDestructive: true,
                  // `askToDisconnect` returns a promise that nothing here waits for, which `void`
                  // makes explicit.
                  onAction: () => void askToDisconnect(id, nameOf(locationId)),
                },
              ]}
            />
          ))}
        </SettingsList>
      )}
      <EditConnectionModal.Route connections={connections} malls={malls} />
    </>
  );
}
