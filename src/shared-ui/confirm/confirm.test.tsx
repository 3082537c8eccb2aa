import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { confirm } from './confirm.ts';
import { ConfirmationQuestions } from './ConfirmationQuestions.tsx';

const press = (label: string) =>
  act(async () => {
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
  const onConfirm = vi.fn().mockRejectedValueOnce(new Error('Offline')).mockResolvedValue(undefined);
  const answered = vi.fn();
  act(() => void confirm({ title: 'Void sale?', ctaLabel: 'Void', onConfirm }).then(answered));

  await press('Void');
  expect(answered).not.toHaveBeenCalled();
  await press('Void');
  expect(answered).toHaveBeenCalledOnce();

  let question!: Promise<void>;
  act(() => void (question = confirm({ title: 'Delete photo?', cancelLabel: 'Keep it' })));
  await press('Keep it');
  await expect(question).rejects.toThrow('Dismissed');
});
