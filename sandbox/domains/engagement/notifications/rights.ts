/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: [
    'GET /api/staff-notifications',
    'GET /api/staff-notifications-unread-count',
    'POST /api/staff-notifications/read',
  ],
};
