import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** Over the message's own page, whose changes stay. */
export const ServiceDelaysModal = createModalRoute<object>(
  loadableWithRetry<RoutedModalProps>(() => import('./ServiceDelays.tsx')),
  'service-delays',
);
