/*
 * Shows one connection and lets the user change it. The page loads the connection by id, and its
 * status then decides between the sign-in details and a banner that offers to enable it. Replacing
 * the password, removing the key and deleting ask for confirmation first, and the write runs only
 * from the confirm callback. Renaming and entering a key happen in modals that are opened by
 * navigation, so their routes are mounted along with the page.
 */
import { type ReactNode, useState } from 'react';
import type { dataConnectorConnectionQuery } from '#src/core/graphql/types.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { CopyIcon } from '#src/design-icons/CopyIcon.tsx';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { ConnectionActivity } from './ConnectionActivity.tsx';
import { PublicKeyModal, RenameConnectionModal } from './connectionModals.tsx';
import { ConnectionInactiveBanner, ConnectionStatusBadge } from './connectionParts.tsx';
import { getPasswordDisplayText } from './connectionRules.ts';
import {
  copyDetail,
  deleteConnection,
  disableConnection,
  enableConnection,
  savePublicKey,
} from './connectionWrites.ts';
import { dataConnectorConnection } from './dataConnector.graphql.ts';
import { useDataConnectorContext } from './DataConnectorContext.tsx';
import { ToolLogo } from './dataTools.tsx';
import { useConnectionPassword } from './useConnectionPassword.ts';
import { DATA_CONNECTION_STATUS } from './wire.ts';

/**
 * Derived from the query, so the components below can read only the fields it selects.
 */
type Connection = dataConnectorConnectionQuery['dataConnectorConnection'];

const row = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'flex-end',
  columnGap: '200',
  rowGap: '50',
  minHeight: '700',
  paddingBlock: '100',
  '&:not(:first-child)': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
// Wide enough for a readable password: the buttons move below it if necessary.
const words = css({ flex: '[1 1 160px]', minWidth: '0', overflowWrap: 'anywhere' });

/**
 * One row: a label with its value, and the buttons passed as children. `bdi` isolates the value's
 * text direction, so that the dots and signs in a host name aren't reordered on a right-to-left
 * page.
 */
function Detail({ label, text, children }: { label: string; text: string; children: ReactNode }) {
  return (
    <div className={row}>
      <dl className={words}>
        <Text as="dt" font="body-s-medium">
          {label}
        </Text>
        <Text as="dd" color="neutralFaded">
          <bdi>{text}</bdi>
        </Text>
      </dl>
      <ButtonGroup wrap="nowrap">{children}</ButtonGroup>
    </div>
  );
}

/**
 * Shared by the icon buttons. `as const` keeps 'tertiary' a literal type; widened to string, it
 * would no longer fit a prop that takes only certain names.
 */
const look = { variant: 'tertiary', isCompact: true, isLabelHidden: true } as const;

/**
 * The text shown is also the text copied, and the label names the detail both in the row and in
 * the copy action.
 */
const CopiedDetail = ({ label, text }: { label: string; text: string }) => (
  <Detail label={label} text={text}>
    <Button {...look} icon={CopyIcon} onAction={() => copyDetail(text, label)}>
      {__('Copy %{label}', { label })}
    </Button>
  </Detail>
);

/**
 * Nothing is reset until the user confirms. The promise from `reset` is returned to the dialog
 * instead of being dropped.
 */
const askForNewPassword = (reset: () => Promise<unknown>) =>
  confirm({
    title: __('Generate a new password?'),
    content: __(
      'The current password will stop working. Your tool won’t be able to read your data until you enter the new one there.',
    ),
    ctaLabel: __('Generate'),
    onConfirm: reset,
  });

/**
 * Until the hook's state holds data, the row offers nothing but a new password. With data come the
 * buttons to show and copy it, and the notice that it won't be shown again.
 */
function PasswordDetail({ connectionId }: { connectionId: string }) {
  const { state, reset } = useConnectionPassword(connectionId);
  // Starts hidden. Copying doesn't depend on this flag, because it takes the password from the
  // data and not from the text on screen.
  const [isVisible, setVisible] = useState(false);
  const { data } = state;
  const label = __('Password');
  return (
    <>
      <Detail label={label} text={getPasswordDisplayText(state, isVisible)}>
        {data && (
          <>
            <Button
              {...look}
              icon={isVisible ? EyeSlashIcon : EyeIcon}
              onAction={() => setVisible(!isVisible)}
            >
              {isVisible ? __('Hide password') : __('Show password')}
            </Button>
            <Button {...look} icon={CopyIcon} onAction={() => copyDetail(data.password, label)}>
              {__('Copy %{label}', { label })}
            </Button>
          </>
        )}
        <Button
          variant="secondary"
          size="s"
          isPending={state.fetching}
          onAction={() => void askForNewPassword(reset)}
        >
          {__('New password')}
        </Button>
      </Detail>
      {data && (
        <Callout
          variant="accent"
          description={__('Copy the password now. You won’t be able to see it again.')}
        />
      )}
    </>
  );
}

/**
 * Host and database come from the account in the context, while the username belongs to the
 * connection. Without an account those two rows are left out and the others still appear.
 */
function DatabaseDetails({ connection }: { connection: Connection }) {
  const { account } = useDataConnectorContext();
  return (
    <SettingsCard
      title={__('Connection details')}
      description={__('Enter these details in your analytics tool. Anyone who has them can read your data.')}
    >
      <div>
        {account && (
          <>
            <CopiedDetail label={__('Host')} text={account.host} />
            <CopiedDetail label={__('Database')} text={account.database} />
          </>
        )}
        <CopiedDetail label={__('Username')} text={connection.userName} />
        <PasswordDetail connectionId={connection.id} />
      </div>
    </SettingsCard>
  );
}

/**
 * Takes only the id, as removal needs no form. The caller discards the returned promise with
 * `void`, so whatever should follow the user's choice belongs in `onConfirm`.
 */
const askToRemoveKey = (id: string) =>
  confirm({
    title: __('Remove the public key?'),
    content: __('Tools that sign in with this key will no longer be able to read your data.'),
    ctaLabel: __('Remove'),
    variant: 'destructive',
    // Passing null in place of a key is what asks for the removal.
    onConfirm: () => savePublicKey(id, null),
  });

/**
 * `hasPublicKey` is all this card uses to tell the two cases apart: it turns Add into Replace,
 * changes the description, and brings in the Remove button. The key itself is never displayed
 * here.
 */
const PublicKeyCard = ({ connection: { id, hasPublicKey } }: { connection: Connection }) => (
  <SettingsCard
    title={__('Public key')}
    description={
      hasPublicKey
        ? __('Your tool can sign in with its private key.')
        : __('For tools that sign in with a key instead of a password.')
    }
  >
    <ButtonGroup>
      <Button variant="secondary" onAction={() => PublicKeyModal.navigateTo()}>
        {hasPublicKey ? __('Replace') : __('Add')}
      </Button>
      {hasPublicKey && (
        <Button variant="tertiary" onAction={() => void askToRemoveKey(id)}>
          {__('Remove')}
        </Button>
      )}
    </ButtonGroup>
  </SettingsCard>
);

const backToList = () => navigateBack(ANALYTICS_PATHS.DATA_CONNECTOR, { strict: true });

/**
 * Used from the actions menu whether the connection is enabled or not.
 */
const askToDelete = (id: string) =>
  confirm({
    title: __('Delete this connection?'),
    content: __(
      'Your tool will no longer be able to read your data. The connection’s activity log will be deleted, too.',
    ),
    ctaLabel: __('Delete'),
    variant: 'destructive',
    async onConfirm() {
      // Awaited before leaving: if the deletion is rejected, the redirect isn't reached and the
      // user stays on the connection.
      await deleteConnection(id);
      redirectTo(ANALYTICS_PATHS.DATA_CONNECTOR);
    },
  });

/**
 * Splits the page by status. The details and the key card exist only for an enabled connection,
 * while the activity, the menu and both modal routes are there in either case. The routes must
 * stay mounted, since the buttons merely navigate to them.
 */
function LoadedConnection({ connection }: { connection: Connection }) {
  const { id, displayName, tool, status } = connection;
  // Any status other than ENABLED counts as inactive here, so a newly added status would get the
  // banner and the Enable action until it is handled.
  const isEnabled = status === DATA_CONNECTION_STATUS.ENABLED;
  // `||` and not `??`, so that an empty name is replaced as well as a missing one. The result also
  // labels the actions menu.
  const name = displayName || __('Unnamed connection');
  return (
    <>
      <PageHead
        trail={<WayBack onAction={backToList}>{__('Data connector')}</WayBack>}
        picture={<ToolLogo id={tool} />}
        title={name}
        status={<ConnectionStatusBadge status={status} />}
      >
        <ActionsMenu
          label={name}
          actions={[
            { label: __('Rename'), onAction: () => RenameConnectionModal.navigateTo() },
            isEnabled
              ? { label: __('Disable'), onAction: () => disableConnection(id) }
              : { label: __('Enable'), onAction: () => enableConnection(id) },
            { label: __('Delete'), isDestructive: true, onAction: () => void askToDelete(id) },
          ]}
        />
      </PageHead>
      {isEnabled ? (
        <>
          <DatabaseDetails connection={connection} />
          <PublicKeyCard connection={connection} />
        </>
      ) : (
        <ConnectionInactiveBanner onEnable={() => enableConnection(id)} />
      )}
      <Flex as="section" direction="vertical" gap="150">
        <ConnectionActivity connectionId={id} />
      </Flex>
      <RenameConnectionModal.Route connection={connection} />
      <PublicKeyModal.Route connection={connection} />
    </>
  );
}

/** One connection: what a tool needs to know, and who has used it. */
export function ConnectionDetails({ id }: { id: string }) {
  // The frame is rendered in every state and only its content changes. An error that arrives while
  // data is present doesn't replace the page; the failure notice needs both an error and no data.
  const { data, error, retry } = useReportingQuery(dataConnectorConnection, { id });
  return (
    <PageFrame maxWidth={1440} qaType="data-connection">
      {data && <LoadedConnection connection={data.dataConnectorConnection} />}
      {!data &&
        (error ? (
          <LoadFailure
            error={error}
            headers={{ failed: __('Connection details not available') }}
            onRetry={retry}
          />
        ) : (
          <PageSpinner />
        ))}
    </PageFrame>
  );
}
