/*
 * Previews a location's portfolio, with a link for adding photos when there are none.
 * useLocationPortfolio takes the location from the route and reduces the loaded pictures to what
 * the section needs. The section then shows one of four states: loading, failed, empty or a short
 * grid with a count of the rest.
 */
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { onlineLocationPortfolioPath } from '#src/marketing/paths.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { usePortfolioImages } from './portfolioApi.ts';
import { PictureTile, PictureTiles } from './portfolioTiles.tsx';

const MOST_SHOWN = 8;

function useLocationPortfolio() {
  const { id = '' } = useRouteParams();
  const { images = [], error, isLoading, retry } = usePortfolioImages(id);
  // An error counts only when there are no pictures to show, so pictures that are already there
  // stay visible if a later load fails. With 11 pictures, 8 are shown and remainingCount is 3;
  // with 8 or fewer it is 0.
  return {
    isLoading,
    hasError: Boolean(error) && images.length === 0,
    images: images.slice(0, MOST_SHOWN),
    remainingCount: Math.max(images.length - MOST_SHOWN, 0),
    refetchImages: retry,
    editPath: onlineLocationPortfolioPath(id),
  };
}

/** What a location's page shows of its portfolio. */
export function LocationPortfolioSection() {
  const { isLoading, hasError, images, remainingCount, refetchImages, editPath } = useLocationPortfolio();
  // This has to come first. The list is empty by default, so the section would otherwise invite
  // people to add photos while theirs are still loading.
  if (isLoading) return <Skeleton height={562} css={{ borderRadius: 'l' }} />;
  if (hasError)
    return (
      <EmptyState
        about="failed"
        pictureName={__('Illustration')}
        header={__('Something went wrong')}
        action={{ text: __('Try again'), onAction: refetchImages }}
      />
    );
  // Failure is ruled out above, so an empty list here means that the location has no pictures.
  if (!images.length)
    return (
      <EmptyState
        about="pictures"
        header={__('Show your work')}
        description={__('Nothing helps clients choose a salon more than photos.')}
        action={{ text: __('Add photos'), linkTo: editPath }}
      />
    );
  return (
    <>
      <PictureTiles label={__('Portfolio')}>
        {images.map(({ id, presignedUrl }, index) => (
          <PictureTile key={id} url={presignedUrl} name={__('Photo %{number}', { number: index + 1 })} />
        ))}
      </PictureTiles>
      {remainingCount > 0 && (
        <Text color="neutralFaded">
          {n__('And %{count} more photo', 'And %{count} more photos', remainingCount)}
        </Text>
      )}
    </>
  );
}
