/** Who may send what: see sandbox/rights.test.ts. */
export default {
  'EMPLOYEES or PERMISSIONS': ['Partners_providerRoles'],
  PERMISSIONS: [
    'Partners_createProviderRole',
    'Partners_deleteProviderRole',
    'Partners_reassignEmployeesToRole',
    'Partners_renameProviderRole',
    'Partners_setDefaultProviderRole',
    'Partners_updateProviderRolePermissions',
    'Partners_updateProviderRolesOrder',
  ],
};
