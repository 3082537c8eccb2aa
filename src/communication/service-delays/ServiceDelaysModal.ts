import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Opens over the message's own page, whose changes are kept. */
export const ServiceDelaysModal = createModalRoute<object>(
  loadableWithRetry<RoutedModalProps>(() => import('./ServiceDelays.tsx')),
  'service-delays',
);
