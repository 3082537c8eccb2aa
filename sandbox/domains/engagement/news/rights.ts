/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: [
    'GET /api/alerts',
    'PATCH /api/alerts/:id/click',
    'POST /api/alerts/read',
    'GET /api/unread-alerts-count',
  ],
};
