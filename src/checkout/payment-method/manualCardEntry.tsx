import type { ComponentType } from 'react';
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Card numbers are typed only in the modal that payment processing registers. Without it, the method isn't offered. */
export const getManualCardEntryView = () =>
  moduleRegistry.getComponent('ManualCardEntryModal')?.component as
    | ComponentType<RoutedModalProps>
    | undefined;

const renderView = (View: ComponentType<RoutedModalProps> | undefined, props: RoutedModalProps) =>
  View && <View {...props} />;

/** Over the checkout or the upfront payments, whose address names the order. */
export const ManualCardEntryModal = createModalRoute(
  (props: RoutedModalProps) => renderView(getManualCardEntryView(), props),
  POINT_OF_SALE_PATHS.MANUAL_CARD_ENTRY_MODAL,
);
