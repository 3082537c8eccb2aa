/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: [
    'POST /analytics',
    'GET /api/geolocation',
    'GET /api/localization-languages',
    'GET /flags',
    'GET /google/auth',
    'GET /google/grant',
    'GET /maps/script',
    'POST /monitoring',
    'POST /storage/',
    'GET /storage/:id',
  ],
  everybody: [
    'CookieConsent_cookiePolicyConsent',
    'CookieConsent_persistCookiePolicyConsent',
    'provider',
    'GET /api/dependents/:kind',
    'GET /api/gallery-entries',
    'POST /api/gallery-entries',
    'POST /api/gallery-uploads',
    'POST /api/staff-notifications-fcm-tokens',
    'DELETE /api/staff-notifications-fcm-tokens/:id',
  ],
};
