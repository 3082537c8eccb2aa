import type { ComponentProps } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

/** Starts a blast campaign for a voucher. */
export const enableBlastCampaignsFeature = <Result,>(start: () => Result) => start();

/** Shown in a campaign if there is no voucher to offer. */
export const NoActiveVouchersPlaceholder = (props: Partial<ComponentProps<typeof EmptyState>>) => (
  <EmptyState
    about="prepaid"
    isWhole
    header={__('Add a voucher type')}
    description={__('You have no active vouchers for online sales.')}
    {...props}
  />
);
