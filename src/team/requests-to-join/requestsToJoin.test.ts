// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { toastService } from '#src/core/notices/toastService.ts';
import { showRequestToJoinStatusToast } from './requestsToJoin.ts';

// PENDING is no answer, so it stays silent. "toString" exists on every plain object, and a lookup
// that included inherited names would find it.
test.each([
  ['ACCEPTED', ['Request to join has been accepted']],
  ['INVITED', ['Request to join has been accepted and invitation is pending']],
  ['DECLINED', ['Request to join has been declined']],
  ['CANCELLED', ['Request to join has been canceled']],
  ['PENDING', []],
  ['toString', []],
])('the status %s says %j', (status, said) => {
  const toast = vi.spyOn(toastService, 'addSuccessToast').mockReturnValue(undefined as never);
  showRequestToJoinStatusToast(status);
  // Flattening the calls also catches a second toast, not just a wrong text.
  expect(toast.mock.calls.flat()).toEqual(said);
  toast.mockRestore();
});
