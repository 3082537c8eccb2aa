/**
 * Sorts the pay run operations by the right each one needs; the two bank details routes are open
 * to everybody.
 */
export default {
  anybody: ['GET /bank-details/:id', 'POST /bank-details/:id'],
  MANAGE_PAY_RUNS: [
    'finalizePayRun',
    'payMethods',
    'payPeriods',
    'payRunActivity',
    'payRunItem',
    'payRunItems',
    'payRunPeriodPreview',
    'payRunPeriodSettings',
    'requestBankAccountDetails',
    'updatePayMethod',
    'updatePayRunAdjustments',
    'updatePayRunFeeSettings',
    'updatePayRunSettings',
  ],
};
