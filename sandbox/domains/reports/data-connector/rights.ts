/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /database/query'],
  // The connection's own sign-in counts.
  'whose it is': ['POST /database/query'],
  DATA_CONNECTOR: [
    'createConnection',
    'dataConnectorAccount',
    'dataConnectorConnection',
    'dataConnectorConnections',
    'databaseUsage',
    'deleteConnection',
    'disableConnection',
    'enableConnection',
    'resetConnectionPassword',
    'updateConnectionDisplayName',
    'updateConnectionPublicKey',
  ],
};
