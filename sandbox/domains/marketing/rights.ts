/** Who may send what: see sandbox/rights.test.ts. */
export default {
  MARKETING: [
    'GET /api/blast-marketing-campaigns',
    'GET /api/blast-marketing-campaigns/:id',
    'PATCH /api/blast-marketing-campaigns/:id',
    'DELETE /api/blast-marketing-campaigns/:id',
    'PUT /api/blast-marketing-campaigns/:id/offer-configuration',
    'PUT /api/blast-marketing-campaigns/:id/voucher-configuration',
    'GET /api/blast-marketing-campaigns/:id/recipients',
    'GET /api/blast-marketing-campaign-allowances',
    'GET /api/blast-marketing-settings',
    'POST /api/blast-marketing-initialize-campaign-requests',
    'POST /api/blast-marketing-duplicate-campaign-requests',
    'POST /api/blast-marketing-cancel-campaign-requests',
  ],
};
