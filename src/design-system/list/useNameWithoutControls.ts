import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

const CONTROL = 'a, button, input, select, textarea';

const withoutControls = (part: Element): Element[] => {
  if (part.matches(CONTROL)) return [];
  return part.querySelector(CONTROL) ? [...part.children].flatMap(withoutControls) : [part];
};

/** Leaves a row's menu and other buttons out of the name of the action that covers the row. */
export function useNameWithoutControls(rowId: string | undefined) {
  // After each change, because the parts may be different ones.
  useClientLayoutEffect(() => {
    const [action, ...parts] = document.getElementById(rowId ?? '')?.children ?? [];
    if (!action) return;
    const texts = parts.some((part) => part.querySelector(CONTROL))
      ? parts.flatMap(withoutControls).filter((part) => part.textContent.trim())
      : [action.parentElement!];
    for (const [place, text] of texts.entries()) text.id ||= `${rowId}-${place}`;
    action.setAttribute('aria-labelledby', texts.map(({ id }) => id).join(' '));
  });
}
