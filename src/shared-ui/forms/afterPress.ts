let isPressed = false;
let waiting: (() => void)[] = [];

function release() {
  isPressed = false;
  const actions = waiting;
  waiting = [];
  for (const action of actions) action();
}

globalThis.window?.addEventListener('mousedown', () => (isPressed = true), { capture: true });
// The list of a select may keep the end of a press to itself.
for (const end of ['mouseup', 'dragend', 'keydown'])
  globalThis.window?.addEventListener(end, release, { capture: true });

/**
 * Runs at once or, while something is being pressed, when it is let go. Whatever moves between the two, such as a
 * button below a message that appears, would not be clicked.
 */
export function afterPress(action: () => void) {
  if (isPressed) waiting.push(action);
  else action();
}
