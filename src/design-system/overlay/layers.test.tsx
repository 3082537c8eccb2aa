/*
 * Mounts small layers through `useLayer` and `OverlayPortal`, then checks the order in which they
 * close, which outside presses close them and where the focus goes afterwards. The helpers read
 * the result from the DOM and send native events, so the document listeners of the layer stack
 * take part. That stack is module state shared by the tests, which is why each test ends with
 * `unmount`. The focus returns in a microtask, so the tests that look at it wait for one first.
 */
import { act, type ReactNode, useRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { DrawerAnimationProvider } from '#src/design-system/drawer/DrawerAnimationContext.tsx';
import { OverlayPortal, useLayer } from './layers.tsx';

vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }));

interface BoxProps {
  name: string;
  zIndex?: number;
  shouldCloseOnInteractOutside?: () => boolean;
  children?: ReactNode;
}

/**
 * Starts open and closes itself through `onClose`. Nested boxes get their z-index from the portal
 * around them, since none of them is on the stack yet when they render together.
 */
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

/**
 * Lists the boxes in document order, which need not follow the z-index, so a test with several
 * boxes sorts the result.
 */
const open = () =>
  [...document.querySelectorAll<HTMLElement>('[data-name]')].map(
    ({ dataset }) => `${dataset.name} ${dataset.z}`,
  );
const escape = () =>
  act(() => {
    // Bubbles from the focused element, or from the body if nothing has the focus, up to the
    // document, where the stack listens for keys.
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  });
const press = (target: Element) =>
  act(() => {
    // Both events are needed: a click closes a layer only if the pointerdown before it was outside
    // the same layer.
    target.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
    target.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  });

test('layers that open together still close from the top', () => {
  // An address can open a drawer and a dialog inside it at the same time: the inner effects run first.
  const { unmount } = renderInTest(
    <Box name="drawer">
      <Box name="dialog" zIndex={3000}>
        <Box name="menu" />
      </Box>
    </Box>,
  );
  // The drawer gets 999 + 1 = 1000, the dialog max(3000, 1001) = 3000 and the menu 3000 + 1 =
  // 3001.
  expect(open().toSorted()).toEqual(['dialog 3000', 'drawer 1000', 'menu 3001']);
  expect(document.activeElement).toHaveProperty('dataset.name', 'menu');
  escape();
  expect(open().toSorted()).toEqual(['dialog 3000', 'drawer 1000']);
  escape();
  escape();
  expect(open()).toEqual([]);
  unmount();
});

test('a drawer that was opened from a menu gives the focus back to the button of the menu', async () => {
  const { container, render, unmount } = renderInTest([<button key="add" type="button" aria-label="Add" />]);
  const button = container.querySelector('button')!;
  button.focus();
  // The constant key keeps the same button element between renders, so it can be compared by
  // identity. The awaited promise lets the microtask that returns the focus run first.
  async function show(layer?: ReactNode) {
    render([<button key="add" type="button" aria-label="Add" />, layer]);
    await Promise.resolve();
    return document.activeElement;
  }

  expect(await show(<Box key="menu" name="menu" />)).toHaveProperty('dataset.name', 'menu');
  const drawer = (
    <DrawerAnimationProvider key="drawer">
      <Drawer isOpen aria-label="Client" />
    </DrawerAnimationProvider>
  );
  // The drawer replaces the menu in one render, while the focus is still in the menu's panel. That
  // panel goes away, so the way back has to be the one the menu had: the button.
  expect(await show(drawer)).toHaveProperty('ariaLabel', 'Client');
  expect(await show()).toBe(button);
  unmount();
});

const Row = ({ name }: { name: string }) => (
  <li>
    <button type="button" aria-label={`Actions for ${name}`} />
    <button type="button">Delete</button>
  </li>
);
const rows = (...names: string[]) => names.map((name) => <Row key={name} name={name} />);

test.each([
  ['of a row that was deleted, the next row has it', rows('A', 'C'), 'Actions for C Delete'],
  ['in a page that was drawn anew, it is back', rows('A', 'B2', 'C'), 'Actions for B2 Delete'],
  ['where there is no such button any more, the nearest has it', [<button key="+">+</button>], '+'],
  ['where nothing is left, the frame has it', [], 'frame'],
])('when a dialog closes whose button has gone: %s', async (_, left, focused) => {
  Element.prototype.checkVisibility = () => true;
  const frame = (list: ReactNode, dialog?: ReactNode) => (
    <main tabIndex={-1}>
      <ul>{list}</ul>
      {dialog}
    </main>
  );
  const { container, render, unmount } = renderInTest(frame(rows('A', 'B', 'C')));
  // With two buttons to a row, index 3 is "Delete" in row B.
  container.querySelectorAll('button')[3]!.focus();
  render(frame(rows('A', 'B', 'C'), <Box name="dialog" />));
  // The dialog and the button it was opened from disappear in the same render, so the old element
  // can't simply be focused again.
  render(frame(left));
  await Promise.resolve();
  const { activeElement } = document;
  const row = activeElement!.closest('li');
  expect(
    row
      ? `${row.firstElementChild!.ariaLabel} ${activeElement!.textContent}`
      : activeElement!.textContent || 'frame',
  ).toBe(focused);
  unmount();
});

// The last column lists the boxes still open after the press.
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
