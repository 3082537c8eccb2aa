let isPressed = false;
let waiting: (() => void)[] = [];

function release() {
  isPressed = false;
  const actions = waiting;
  waiting = [];
  for (const action of actions) action();
}

globalThis.window?.addEventListener('mousedown', () => (isPressed = true), { capture: true });
// A select's list may stop the event at the end of a press.
for (const end of ['mouseup', 'dragend', 'keydown'])
  globalThis.window?.addEventListener(end, release, { capture: true });

/**
 * Runs the callback immediately or, during a press, when that ends. Otherwise a button that moves in between, for
 * example below a new message, would miss its click.
 */
export function afterPress(action: () => void) {
  if (isPressed) waiting.push(action);
  else action();
}
