/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /help/', 'GET /help/:article', 'GET /help/:subject/:article', 'GET /videos/:name'],
};
