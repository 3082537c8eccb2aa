/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: [
    'Onboarding_setUpChecklists',
    'Onboarding_employeeChecklist',
    'Onboarding_updateEmployeeChecklist',
    'Onboarding_skipEmployeeChecklist',
  ],
};
