export interface PatchTestState {
  status?: string | null;
  confirmationRequired: boolean;
}

const BY_STATUS: Record<string, 'positive' | 'danger' | 'warning'> = {
  PASSED: 'positive',
  FAILED: 'danger',
  PENDING: 'warning',
};

/** How the patch test is marked: "disabled" while one is still needed, nothing where none is required. */
export function patchTestVariant(test: PatchTestState | null, isRequired: boolean) {
  if (test ? test.confirmationRequired : isRequired) return 'disabled';
  return test ? (BY_STATUS[test.status ?? ''] ?? 'neutral') : undefined;
}
