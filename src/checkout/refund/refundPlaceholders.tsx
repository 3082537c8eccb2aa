/*
 * Shown by the refund screens while data is on its way or after loading it has failed.
 */
import { __ } from '#src/checkout/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';

/**
 * The value stays empty so that the loading text shows as the placeholder.
 */
export const LoadingStaticField = ({
  loadingText,
  ...field
}: Record<'label' | 'name' | 'loadingText', string>) => (
  <TextField {...field} readOnly value="" placeholder={loadingText} />
);

export const RefundItemSkeleton = () => <Skeleton height={50} qaType="skeleton-refund-item" />;

/**
 * The wrapper around refetch keeps whatever the button passes to its action from reaching it as an
 * argument.
 */
export const RefundErrorPlaceholder = ({ refetch }: { refetch: () => unknown }) => (
  <EmptyState
    about="failed"
    isWhole
    pictureName={__('Something went wrong')}
    header={__('Something went wrong')}
    action={{ text: __('Retry'), onAction: () => refetch() }}
  />
);
