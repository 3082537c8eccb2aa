import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { troubleIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';

export const LoadingStaticField = ({
  loadingText,
  ...field
}: Record<'label' | 'name' | 'loadingText', string>) => (
  <TextField {...field} readOnly value="" placeholder={loadingText} />
);

export const RefundItemSkeleton = () => <Skeleton height={50} qaType="skeleton-refund-item" />;

export const RefundErrorPlaceholder = ({ refetch }: { refetch: () => unknown }) => (
  <EmptyState
    topSlot={
      <Image
        src={troubleIllustration}
        alt={__('Something went wrong')}
        css={{ width: '800', height: '800' }}
      />
    }
    header={__('Something went wrong')}
    primaryAction={
      <Button variant="secondary" onAction={() => refetch()}>
        {__('Retry')}
      </Button>
    }
  />
);
