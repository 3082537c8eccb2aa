import { act, type ReactNode, useRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { OverlayPortal, useLayer } from './layers.tsx';

interface BoxProps {
  name: string;
  zIndex?: number;
  shouldCloseOnInteractOutside?: () => boolean;
  children?: ReactNode;
}

function Box({ name, children, ...options }: BoxProps) {
  const [isOpen, setOpen] = useState(true);
  const panelRef = useRef<HTMLDivElement>(null);
  const layer = useLayer({ isOpen, onClose: () => setOpen(false), panelRef, ...options });
  if (!isOpen) return null;
  return (
    <OverlayPortal zIndex={layer.zIndex}>
      <div ref={panelRef} tabIndex={-1} data-name={name} data-z={layer.zIndex}>
        {children}
      </div>
    </OverlayPortal>
  );
}

const open = () =>
  [...document.querySelectorAll<HTMLElement>('[data-name]')].map(
    ({ dataset }) => `${dataset.name} ${dataset.z}`,
  );
const escape = () =>
  act(() => {
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  });
const press = (target: Element) =>
  act(() => {
    target.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
    target.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  });

test('layers that open together still close from the top', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  // An address can open a drawer and a dialog in it at once: the inner effects run first.
  const { unmount } = renderInTest(
    <Box name="drawer">
      <Box name="dialog" zIndex={3000}>
        <Box name="menu" />
      </Box>
    </Box>,
  );
  expect(open().toSorted()).toEqual(['dialog 3000', 'drawer 1000', 'menu 3001']);
  expect(document.activeElement).toHaveProperty('dataset.name', 'menu');
  escape();
  expect(open().toSorted()).toEqual(['dialog 3000', 'drawer 1000']);
  escape();
  escape();
  expect(open()).toEqual([]);
  unmount();
});

test.each([
  ['the page', <p key="p">page</p>, undefined, []],
  ['what may be used beside it', <p key="p" data-no-close-overlay />, undefined, ['dialog 1000']],
  ['what the caller excepts', <p key="p">page</p>, () => false, ['dialog 1000']],
])('a press on %s', (_, outside, shouldCloseOnInteractOutside, left) => {
  const { container, unmount } = renderInTest([
    outside,
    <Box key="box" name="dialog" shouldCloseOnInteractOutside={shouldCloseOnInteractOutside} />,
  ]);
  press(container.querySelector('p')!);
  expect(open()).toEqual(left);
  unmount();
});
