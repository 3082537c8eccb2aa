import { pushToDataLayer } from '#src/core/analytics/dataLayer.ts';
import { trackingStore } from '#src/core/analytics/trackingStore.ts';
import type { Registration } from '#src/core/registry/moduleRegistry.ts';

/** Reports a new business to the tag manager. It includes the owner only while tracking is allowed. */
export function trackRegistration({ provider, employee }: Registration) {
  pushToDataLayer({ event: 'registration_completed' });
  if (!trackingStore.getState().isAllowed) return;
  pushToDataLayer({
    event: 'registration_details',
    providerId: provider?.id,
    employeeEmail: employee?.attributes?.email,
    employeeMobileNumber: employee?.attributes?.mobileNumber,
  });
}
