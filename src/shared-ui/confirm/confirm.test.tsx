/*
 * Drives `confirm` through the rendered dialog, from the button press to the settled promise. The
 * first question goes through a failed action, a running one and a finished one; the second is
 * dismissed.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { confirm } from './confirm.ts';
import { ConfirmationQuestions } from './ConfirmationQuestions.tsx';

const press = (label: string) =>
  act(async () => {
    // Searches the whole document by exact label, and fails if no such button is there.
    const buttons = [...document.querySelectorAll('button')];
    buttons.find(({ textContent }) => textContent === label)!.click();
  });

test('a question is answered once its action has worked, or dismissed', async () => {
  Object.assign(globalThis, {
    IntersectionObserver: class {
      observe() {}
      disconnect() {}
    },
  });
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }));
  renderInTest(<ConfirmationQuestions />);
  const voided = Promise.withResolvers<void>();
  // The first call fails, and later ones stay pending until the test resolves `voided`.
  const onConfirm = vi.fn().mockRejectedValueOnce(new Error('Offline')).mockReturnValue(voided.promise);
  const answered = vi.fn();
  act(() => void confirm({ title: 'Void sale?', ctaLabel: 'Void', onConfirm }).then(answered));

  // The first press fails and leaves the question open, the second starts the pending action, and
  // Cancel has no effect while that runs.
  await press('Void');
  await press('Void');
  await press('Cancel');
  expect(answered).not.toHaveBeenCalled();
  await act(async () => voided.resolve());
  expect(answered).toHaveBeenCalledOnce();

  let question!: Promise<void>;
  act(() => void (question = confirm({ title: 'Delete photo?', cancelLabel: 'Keep it' })));
  await press('Keep it');
  await expect(question).rejects.toThrow('Dismissed');
});
