import type { ComponentProps } from 'react';
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type ManualCardEntry from './ManualCardEntry.tsx';

const View = loadableWithRetry(() => import('./ManualCardEntry.tsx'));

/** Over the checkout or the upfront payments, each of which says how it takes the payment. */
export const ManualCardEntryModal = createModalRoute(
  ({ closeModal, ...props }: ComponentProps<typeof ManualCardEntry> & RoutedModalProps) => (
    <View {...props} closeModal={() => closeModal()} />
  ),
  POINT_OF_SALE_PATHS.MANUAL_CARD_ENTRY_MODAL,
);
