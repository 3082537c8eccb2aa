/** Who may send what: see sandbox/rights.test.ts. */
export default {
  BUSINESS_SETTINGS: [
    'GET /mall/files/:id/:name',
    'GET /mall/tenants',
    'POST /mall/keys',
    'gtoConnections',
    'gtoDisableIntegration',
    'gtoDisconnectConnection',
    'gtoEditConnection',
    'gtoEnableIntegration',
    'gtoExport',
    'gtoExports',
    'gtoIntegration',
    'gtoMalls',
  ],
};
