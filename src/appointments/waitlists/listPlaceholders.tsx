import { __ } from '#src/appointments/texts.ts';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { shieldIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';

const shapes = css({ display: 'grid', gap: '300' });
const block = css({ display: 'grid', gap: '150' });

export const WaitlistListSkeleton = () => (
  <div className={shapes} aria-busy>
    <Skeleton width={160} height={24} />
    {[0, 1, 2].map((index) => (
      <div key={index} className={block}>
        <Skeleton height={24} />
        <Skeleton width={245} height={70} />
      </div>
    ))}
  </div>
);

export function WaitlistEmptyState(list: { isLoading: boolean; isEmpty: boolean; isFiltered: boolean }) {
  if (list.isLoading || !list.isEmpty) return null;
  return (
    <EmptyState
      topSlot={
        <Image src={shieldIllustration} alt={__('shield')} css={{ height: '[56px]', width: 'auto' }} />
      }
      header={list.isFiltered ? __('No results found') : __('No waitlist entries')}
      description={
        list.isFiltered
          ? __('Try adjusting your search criteria')
          : __("You don't have any clients on the waitlist")
      }
    />
  );
}

export const ReadFailure = ({ header, onRetry }: { header: string; onRetry: () => unknown }) => (
  <EmptyState
    icon={WarningCircleIcon}
    header={header}
    primaryAction={
      <Button variant="secondary" onAction={onRetry}>
        {__('Retry')}
      </Button>
    }
  />
);
