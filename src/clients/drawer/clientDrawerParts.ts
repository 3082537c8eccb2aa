// What other areas add to a client's drawer. Each part shows once its area has signed it in.
import type { ComponentType } from 'react';

interface ClientDrawerParts {
  /** In the overview, under the points. */
  RewardsList?: ComponentType<{ customerId: string; forceLoadingState?: boolean }>;
}

export const clientDrawerParts: ClientDrawerParts = {};

export const registerClientDrawerParts = (parts: ClientDrawerParts) =>
  void Object.assign(clientDrawerParts, parts);
