/*
 * Shows the owner this year's award in a drawer, with a card for each picture and, below, the
 * awards of earlier years. The award comes from the shared owner's query, and the earlier ones
 * from a query of their own that starts only once this year's award is on screen. Saving and
 * sharing both download the picture first and turn it into a named file. Sharing falls back to
 * saving where the device can't share, and failures of either end in one toast.
 */
import { use } from 'react';
import { useIsWorkspaceOwner } from '#src/accounts/access/useIsWorkspaceOwner.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { writeBlobAndOpenFile } from '#src/core/phone/phoneFiles.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/engagement/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { useOwnersAward } from './annualPartnerAward.ts';
import {
  type AwardAsset,
  buildAwardAssetList,
  canShareAwardAssets,
  downloadAwardAsset,
  getAwardAssetLanguage,
} from './awardAssets.ts';
import { QuorvelAwards_PreviousAnnualPartnerAwards } from './awards.graphql.ts';

/**
 * As many columns of at least 200px as fit; start alignment keeps a short card from being
 * stretched to the height of its neighbours.
 */
const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(200px, 1fr))',
  gap: '200',
  alignItems: 'start',
});
const picture = css({
  display: 'block',
  width: 'fullWidth',
  height: '[200px]',
  objectFit: 'contain',
  background: 'background.neutralFaded',
});
const words = css({ display: 'grid', gap: '150', padding: '200' });
const badge = css({ display: 'block', width: 'fullWidth', borderRadius: 'm' });

/**
 * Turns a picture's address into a file with a readable name. Both buttons begin here, so each
 * press downloads the picture anew.
 */
const fileOf = async ({ title, url }: AwardAsset) => {
  const content = await downloadAwardAsset(url);
  // The ending comes from the content type: "image/svg+xml" gives "svg" and "image/jpeg" gives
  // "jpeg". An empty type has no second part, so "png" is used.
  const ending = content.type.split('/')[1]?.split(/[+;]/)[0] ?? 'png';
  return new File([content], `Quorvel ${title}.${ending}`, { type: content.type });
};

const save = (file: File) => writeBlobAndOpenFile(file.name, file, file.type);

/**
 * Resolves when the picture is shared, saved instead, or the person backs out. It rejects when the
 * download or the saving fails, which orTell then reports.
 */
async function share(asset: AwardAsset) {
  const file = await fileOf(asset);
  // Inside the phone app the browser's sharing is not tried at all. Elsewhere canShare is asked
  // with the real file, because a browser may share links but not files, and one without the
  // method gives undefined, which also leads to saving.
  const canShare = !isPhoneApp() && navigator.canShare?.({ files: [file] });
  if (!canShare) return save(file);
  // Any other error, such as a browser refusing because the press was too long ago after a slow
  // download, still leaves the person with the file.
  await navigator.share({ files: [file], title: asset.title }).catch((error: DOMException) => {
    // "AbortError" means that the person has changed their mind.
    if (error.name !== 'AbortError') return save(file);
  });
}

/**
 * Ends a promise chain started by a button. Without it a failed download would be an unhandled
 * rejection and the person would see nothing happen.
 */
const orTell = (work: Promise<unknown>) =>
  work.catch((error: unknown) =>
    reportAndToastError(error, __('We couldn’t load the picture. Please try again.'), { area: 'awards' }),
  );

/**
 * The image has an empty alt because the title stands next to it as text and also names the
 * article.
 */
const AssetCard = ({ asset }: { asset: AwardAsset }) => (
  <Card variant="outlined" borderRadius="l" css={{ overflow: 'hidden' }}>
    <img src={asset.url} alt="" loading="lazy" className={picture} />
    <article aria-label={asset.title} className={words}>
      <Text font="body-s-semibold">{asset.title}</Text>
      <ButtonGroup>
        <Button variant="secondary" size="s" onAction={() => orTell(fileOf(asset).then(save))}>
          {__('Save')}
        </Button>
        {canShareAwardAssets() && (
          <Button variant="secondary" size="s" onAction={() => orTell(share(asset))}>
            {__('Share')}
          </Button>
        )}
      </ButtonGroup>
    </article>
  </Card>
);

/**
 * An extra that never gets in the way of this year's award: its loading and its errors are not
 * shown.
 */
function EarlierAwards() {
  const [{ data }] = useGatewayQuery({
    query: QuorvelAwards_PreviousAnnualPartnerAwards,
    variables: { language: getAwardAssetLanguage() },
  });
  // Covers loading, failure and an empty list alike, so the heading never stands above nothing.
  if (!data?.previousAwards.length) return null;
  return (
    <section>
      <CardHead title={__('Earlier awards')} />
      <div className={grid} style={{ marginBlockStart: 16 }}>
        {data.previousAwards.map(({ id, year, type, badgeUrl }) => (
          <figure key={id} style={{ margin: 0 }}>
            <img src={badgeUrl} alt="" loading="lazy" className={badge} />
            <figcaption>
              <Text font="body-s-semibold">{year}</Text>
              <Text color="neutralFaded">{type}</Text>
            </figcaption>
          </figure>
        ))}
      </div>
    </section>
  );
}

/**
 * Picks between refusal, error, loading, no award and the award itself. Both hooks run before the
 * first return.
 */
function Award() {
  const isOwner = useIsWorkspaceOwner();
  const { annualPartnerAward: award, isLoading, error, retry } = useOwnersAward();
  // Checked before the award, because the query is paused for other people and they would
  // otherwise be told that there is no award.
  if (!isOwner) return <LoadFailure error={{ status: 403 }} />;
  // Only an error without data replaces the content; a failed refresh leaves the loaded award in
  // place.
  if (error && !award) return <LoadFailure error={error} onRetry={retry} />;
  if (!award)
    return isLoading ? (
      <Skeleton height={240} />
    ) : (
      <EmptyState about="notFound" header={__('No award this year')} />
    );
  // One card for each entry of the list, which may be shorter than what the server sent: unknown
  // kinds and further QR codes are dropped.
  return (
    <>
      <Text color="neutralFaded">
        {__('%{type}, %{year}. Display it in your window and share it with your clients online.', {
          type: award.type,
          year: award.year,
        })}
      </Text>
      <div className={grid}>
        {buildAwardAssetList(award.assets).map((asset) => (
          <AssetCard key={asset.url} asset={asset} />
        ))}
      </div>
      <EarlierAwards />
    </>
  );
}

/** The business's award, to save and to show around. */
export default function QuorvelAwardsDrawer() {
  // Closing is left to the drawer context. The drawer is open for as long as it is mounted.
  const { closeDrawer } = use(DrawerContext);
  return (
    <Drawer isOpen onClose={closeDrawer} aria-label={__('Your Quorvel award')}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('Your Quorvel award')} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded>
          <Award />
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}
