import { type RefObject, useId } from 'react';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';

const hasOwnText = ({ childNodes }: Element) =>
  [...childNodes].some((node) => node.nodeType === Node.TEXT_NODE && node.nodeValue?.trim());

/** The text that a section begins with. There is none if it begins with a heading, a field or a button. */
function findFirstText(section: Element | null) {
  let first = section?.firstElementChild;
  while (first && !hasOwnText(first)) first = first.firstElementChild;
  return first?.matches('div, p, span') && !first.closest('button, a, label, legend') ? first : null;
}

/** Screen readers read a dialog's description after its title, and then the text that its body begins with. */
export function useDescribedDialog(body: RefObject<HTMLElement | null>) {
  const id = useId();
  // After each change, because the text may still be loading at first.
  useClientLayoutEffect(() => {
    const dialog = body.current?.closest('[role=dialog]');
    if (!dialog) return;
    const texts = [
      dialog.querySelector('[data-dialog-description]'),
      findFirstText(dialog.querySelector('.mal-dia__section')),
    ].filter((text) => text !== null);
    for (const [place, text] of texts.entries()) text.id ||= `${id}-${place}`;
    if (texts.length) dialog.setAttribute('aria-describedby', texts.map((text) => text.id).join(' '));
    else dialog.removeAttribute('aria-describedby');
  });
}
