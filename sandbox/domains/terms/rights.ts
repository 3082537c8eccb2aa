/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /terms/:terms'],
};
