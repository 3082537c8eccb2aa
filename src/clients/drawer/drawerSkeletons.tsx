/*
 * Draws placeholders, marked `aria-busy`, in the rough shape of the overview and the details,
 * using the same `stack` layout as the drawer's sections.
 */
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { stack } from './drawerBlocks.tsx';

export const twoColumns = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: '200',
});

/**
 * The index can serve as the key because the blocks are never reordered.
 */
const blocks = (count: number) =>
  Array.from({ length: count }, (_, key) => <Skeleton key={key} height={114} />);

/**
 * On mobile one more bar comes first, in the place of a title.
 */
export const OverviewSkeleton = () => (
  <div className={stack} aria-busy>
    {useIsMobile() && <Skeleton height={40} width="40%" />}
    <Skeleton height={24} width={80} />
    {blocks(1)}
    <div className={twoColumns}>{blocks(4)}</div>
    <Skeleton height={24} width={140} />
    {blocks(2)}
  </div>
);

/**
 * Six pairs of a short and a longer bar fill two columns, which makes three rows.
 */
export const DrawerDetailsSkeleton = () => (
  <div className={stack} aria-busy>
    <Skeleton height={24} width={100} />
    <div className={twoColumns}>
      {Array.from({ length: 6 }, (_, key) => (
        <div key={key} className={stack}>
          <Skeleton height={14} width={50} />
          <Skeleton height={16} width={80} />
        </div>
      ))}
    </div>
  </div>
);
