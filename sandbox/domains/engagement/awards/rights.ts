/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /award-pictures/:id/:type'],
  'the owner': [
    'QuorvelAwards_annualPartnerAward',
    'QuorvelAwards_annualPartnerAwardDeliveryConfirm',
    'QuorvelAwards_annualPartnerAwardsPrevious',
  ],
};
