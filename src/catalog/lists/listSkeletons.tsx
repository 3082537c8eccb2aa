/*
 * Draws placeholder rows for lists that are loading. One component lets the caller choose the
 * number of rows and their parts, and the other has a fixed shape of a heading and seven rows.
 * Both are marked as busy for assistive technology and share one row style.
 */
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const row = css({ display: 'flex', alignItems: 'center', gap: '150', paddingBlock: '150' });
/**
 * Takes the room that is left, so the bar after it sits at the row's end.
 */
const texts = css({ display: 'grid', gap: '100', flex: '1' });

/** Placeholder rows for a picker that is loading. */
export const SelectableRowsSkeleton = ({
  count = 7,
  hasThumbnail = true,
  hasCheckbox = true,
  hasDescription = false,
}) => (
  <div aria-busy data-qa="rows-skeleton">
    {Array.from({ length: count }, (_, index) => (
      <div key={index} className={row}>
        {hasCheckbox && <Skeleton width={24} height={24} />}
        {hasThumbnail && <Skeleton width={64} height={64} />}
        <div className={texts}>
          <Skeleton width={130} />
          {hasDescription && <Skeleton width={90} />}
        </div>
        <Skeleton width={64} />
      </div>
    ))}
  </div>
);

/**
 * The wrapper fills the free room while the bar inside is limited to 120px, or to 300px once the
 * window is 48rem wide. The last bar thus stays at the row's end whatever the name's width.
 */
const nameBar = css({
  flex: '1',
  '& > *': { maxWidth: '[120px]', '@media (width >= 48rem)': { maxWidth: '[300px]' } },
});

/** A placeholder for a category of services that is loading. */
export const CatalogItemListSkeleton = () => (
  <div aria-busy data-qa="catalog-skeleton">
    <div className={row}>
      <Skeleton width={24} height={24} />
      <Skeleton width={120} height={28} />
    </div>
    {Array.from({ length: 7 }, (_, index) => (
      <div key={index} className={row}>
        <Skeleton width={24} height={24} />
        <div className={nameBar}>
          <Skeleton height={28} />
        </div>
        <Skeleton width={50} height={24} />
      </div>
    ))}
  </div>
);
