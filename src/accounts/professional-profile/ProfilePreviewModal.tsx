/*
 * Shows a person's profile as clients see it, in a modal with its own route. `PreviewDialog`
 * places the preview provider inside the modal, and `Preview` turns the query's result into
 * blocks. Identity, pictures and Instagram posts come from that one query, whereas
 * `ProfileServices` and `ReviewList` load their own data and show their own waiting and error
 * states.
 */
import { InstagramTile } from '#src/accounts/professional-instagram/InstagramTile.tsx';
import { __ } from '#src/accounts/texts.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { imageName } from './imageName.ts';
import { FilledAboutBlocks, ProfileBlock, ProfileIdentity } from './profileBlocks.tsx';
import { ProfileErrorState } from './ProfileErrorState.tsx';
import { ProfilePreviewProvider, useProfilePreviewContext } from './ProfilePreviewContext.tsx';
import { ProfileServices, RowsSkeleton } from './ProfileServices.tsx';
import { ReviewList } from './ReviewList.tsx';
import { SOCIAL_NETWORKS } from './socialNetworks.ts';
import { Tile, Tiles } from './tiles.tsx';

function Preview() {
  const { data, hasFailed, reload } = useProfilePreviewContext();
  // Null means that the answer came without a profile, which is shown as a failure. While there is
  // no answer yet, the optional chain gives undefined, which passes this test and reaches the
  // skeleton below.
  if (hasFailed || data?.professionalProfile === null) return <ProfileErrorState handleTryAgain={reload} />;
  if (!data?.professionalProfile) return <RowsSkeleton />;
  const { professionalProfile: profile, portfolio, instagram } = data;
  // Portfolio, Instagram and reviews are left out when their count is 0, so clients' view has no
  // empty headings; services keep their heading and show an empty state. The counts are compared
  // with `> 0` because React would print a bare 0. Picture numbers are `index + 1`, so the first
  // one is named with 1.
  return (
    <Flex direction="vertical" gap="400" css={{ paddingBlockStart: '200' }}>
      <ProfileIdentity profile={profile} />
      <FilledAboutBlocks profile={profile} />
      {portfolio.totalCount > 0 && (
        <ProfileBlock title={__('Portfolio')}>
          <Tiles>
            {portfolio.edges.map(({ node }, index) => (
              <Tile key={node.id} url={node.url} name={imageName(index + 1)} />
            ))}
          </Tiles>
        </ProfileBlock>
      )}
      {instagram.totalCount > 0 && (
        <ProfileBlock
          title={SOCIAL_NETWORKS.INSTAGRAM.label}
          action={
            <Text color="neutralFaded" dir="ltr">
              @{instagram.userName}
            </Text>
          }
        >
          <Tiles>
            {instagram.edges.map(({ node }, index) => (
              <InstagramTile key={node.id} post={node} number={index + 1} />
            ))}
          </Tiles>
        </ProfileBlock>
      )}
      <ProfileBlock title={__('Services')}>
        <ProfileServices />
      </ProfileBlock>
      {profile.reviewCount > 0 && (
        <ProfileBlock title={__('Reviews')}>
          <ReviewList />
        </ProfileBlock>
      )}
    </Flex>
  );
}

/**
 * The provider has to surround `Preview`, which reads the context as soon as it renders. Keeping
 * it in the dialog ties the query to the dialog and not to the page behind it.
 */
const PreviewDialog = ({ closeModal }: RoutedModalProps) => (
  <Modal isOpen title={__('Preview')} onClose={() => closeModal()}>
    <Modal.Header description={__('This is what clients see about you.')} />
    <Modal.Body>
      <Modal.Body.Section>
        <ProfilePreviewProvider>
          <Preview />
        </ProfilePreviewProvider>
      </Modal.Body.Section>
    </Modal.Body>
  </Modal>
);

/**
 * The page that offers the preview needs both parts of this: `Route` rendered somewhere, and
 * `navigateTo` to open it.
 */
export const ProfilePreviewModal = createModalRoute(PreviewDialog, 'preview');
