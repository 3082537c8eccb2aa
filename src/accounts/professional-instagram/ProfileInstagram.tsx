/*
 * Fills the profile's Instagram tab according to the connection. With an Instagram id it shows the
 * posts and a button to disconnect; without one it offers to connect, or says that this isn't
 * possible at the moment. Connecting leaves for Instagram's page, and disconnecting ends on the
 * status page.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { useProfile } from '#src/accounts/professional-profile/ProfileContext.tsx';
import { TilePages, Tiles, useTilePage } from '#src/accounts/professional-profile/tiles.tsx';
import { __ } from '#src/accounts/texts.ts';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { ProfessionalProfileInstagramMedia } from './instagram.graphql.ts';
import { canConnectInstagram, disconnectInstagram, startInstagramConnection } from './instagram.ts';
import { InstagramTile } from './InstagramTile.tsx';

/**
 * Serves as both the success and the failure handler below, so the person reaches the status page
 * either way.
 */
const showOutcome = () => navigateTo(ACCOUNT_ROUTES.INSTAGRAM_DISCONNECT_STATUS);

/**
 * The id is the one on display when the question was asked, so the mutation names exactly that
 * connection.
 */
const askToDisconnect = (instagramId: string) =>
  void confirm({
    title: __('Disconnect Instagram?'),
    content: __('Your posts will no longer appear on your profile.'),
    ctaLabel: __('Disconnect'),
    variant: 'destructive',
    // That page reads the status from the server, which is correct even if this answer was lost.
    onConfirm: () => disconnectInstagram(instagramId).then(showOutcome, showOutcome),
  });

/**
 * The user name comes with the same query that fills the tiles. Until it has arrived, the text
 * stays empty instead of showing a lone @. The fixed left-to-right direction keeps the @ in front
 * of the name in right-to-left languages too.
 */
function Posts({ instagramId }: { instagramId: string }) {
  const userName = useTilePage(ProfessionalProfileInstagramMedia).data?.professionalProfileInstagramMedia
    .userName;
  return (
    <>
      <Flex alignItems="center" justifyContent="space-between" gap="200">
        <Text font="body-s-semibold" overflow="break" dir="ltr">
          {userName && `@${userName}`}
        </Text>
        <Button variant="secondary" onAction={() => askToDisconnect(instagramId)}>
          {__('Disconnect')}
        </Button>
      </Flex>
      <Tiles>
        <TilePages
          query={ProfessionalProfileInstagramMedia}
          pick={(page) => page.professionalProfileInstagramMedia}
          draw={(post, number) => <InstagramTile key={post.id} post={post} number={number} />}
        />
      </Tiles>
    </>
  );
}

export function ProfileInstagram() {
  const { instagramId } = useProfile();
  const account = useOwnAccount();
  if (instagramId) return <Posts instagramId={instagramId} />;
  // An existing connection is handled before this check, so it can still be viewed and
  // disconnected when new connections aren't possible.
  if (!canConnectInstagram)
    return (
      <EmptyState
        about="pictures"
        isWhole
        description={__('Instagram can’t be connected at the moment. Please try again later.')}
      />
    );
  // Reached only when the authorisation page is configured, which startInstagramConnection takes
  // for granted.
  return (
    <EmptyState
      about="pictures"
      isWhole
      description={__('Connect your account to keep your profile up to date automatically.')}
      action={{ text: __('Connect Instagram'), onAction: () => startInstagramConnection(account.id) }}
    />
  );
}
