/*
 * Shows which portfolio pictures are tagged with a service, grouped by location. ServicePictures
 * picks the locations and gives each its own AtLocation, which loads that location's whole
 * portfolio and keeps the pictures of this service. As each part has its own request, one location
 * can fail and be retried while the others show their pictures.
 */
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { type Location, teamNameOf } from '#src/core/entities/Location.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { onlineLocationPortfolioPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { usePortfolioImages } from './portfolioApi.ts';
import { PictureTile, PictureTiles } from './portfolioTiles.tsx';

/**
 * The lower limit of 0 lets the column become narrower than its content, so wide content can't
 * stretch it past its container.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
const head = css({ display: 'flex', justifyContent: 'space-between', gap: '150' });

interface ServicePicturesProps {
  serviceId: string;
  locationIds: readonly string[];
}

function AtLocation({ serviceId, location }: { serviceId: string; location: Location }) {
  const { images, error, retry } = usePortfolioImages(location.id);
  const name = teamNameOf(location);
  // With pictures tagged 12, 15 and 12, service 12 gets two. The result is undefined until the
  // portfolio has loaded, which differs from an empty list: that one means no picture has this
  // tag.
  const shown = images?.filter(({ offerItemId }) => offerItemId === serviceId);
  // An error matters only while there is no list. Pictures that are already loaded stay on screen
  // if a later request fails.
  if (!shown) return error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton height={160} />;
  return (
    <section className={column} aria-label={name}>
      <div className={head}>
        <Text font="body-s-semibold">{name}</Text>
        <Link
          text={__('Edit portfolio')}
          font="body-s-medium"
          linkTo={onlineLocationPortfolioPath(location.id)}
        />
      </div>
      {shown.length ? (
        <PictureTiles label={__('Portfolio')}>
          {shown.map(({ id, presignedUrl }, index) => (
            <PictureTile key={id} url={presignedUrl} name={__('Photo %{number}', { number: index + 1 })} />
          ))}
        </PictureTiles>
      ) : (
        <Text color="neutralFaded">{__('No photos of this service yet.')}</Text>
      )}
    </section>
  );
}

/** What the portfolios of its locations show of a service. */
export default function ServicePictures({ serviceId, locationIds }: ServicePicturesProps) {
  const locations = useReachableLocations();
  // The order is that of the reachable locations, not of locationIds. Ids that aren't among the
  // reachable ones are skipped, and if none is left nothing is rendered.
  return locations
    .filter(({ id }) => locationIds.includes(id))
    .map((location) => <AtLocation key={location.id} serviceId={serviceId} location={location} />);
}
