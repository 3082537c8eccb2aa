/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: ['POST /api/feature-announcement-mark-as-read-request'],
};
