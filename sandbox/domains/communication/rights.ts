/** Who may send what: see sandbox/rights.test.ts. */
export default {
  NOTIFICATIONS: ['GET /api/client-notifications-notification-types-v3'],
};
