/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /meta/answer', 'GET /meta/authorize'],
  BUSINESS_SETTINGS: [
    'GET /api/reserve-with-google-settings',
    'GET /api/tracking-codes',
    'PUT /api/google-appt-redirection',
    'PUT /api/tracking-codes/:id',
    'Partners_connectMetaBookings',
    'Partners_disconnectMetaBookings',
    'Partners_googleRatingBoost',
    'Partners_metaBookings',
    'Partners_updateGoogleRatingBoost',
  ],
};
