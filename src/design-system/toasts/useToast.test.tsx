/*
 * Mounts a component that takes `addToast` from the hook, adds two toasts, unmounts it and looks
 * at which removers ran. The context is a fake whose removers report the options their toast was
 * added with.
 */
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { ToastContext, useToast } from './ToastContext.ts';

test('toasts go with the component that added them, but for those that shall stay', () => {
  const remove = vi.fn();
  const addToast = vi.fn((_, options: object) => () => remove(options));
  let api: ReturnType<typeof useToast>;
  const Owner = () => {
    api = useToast();
    return null;
  };
  const context = { addToast } as unknown as React.ContextType<typeof ToastContext>;
  const { unmount } = renderInTest(
    <ToastContext value={context}>
      <Owner />
    </ToastContext>,
  );
  api!.addToast(() => 'Saved');
  api!.addToast(() => 'Exported', { keepOnUnmount: true });
  unmount();
  // The single entry means that one remover ran. Its `{}` belongs to "Saved", which was added
  // without options.
  expect(remove.mock.calls).toEqual([[{}]]);
});
