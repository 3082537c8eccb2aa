import { useEffect } from 'react';

const ROOM_ABOVE = 110;

/** Focuses the first of these fields. The names may be just the ends of the fields' names. */
export function useFocusFieldByName(
  container: HTMLElement | null,
  names: string | readonly string[] | null | undefined,
) {
  const wanted = [names ?? []].flat().filter(Boolean).join('\n');
  useEffect(() => {
    if (!container || !wanted) return;
    const selector = wanted.split('\n').map((name) => `[name$="${CSS.escape(name)}"]`);
    const field = container.querySelector<HTMLInputElement>(selector.join());
    if (!field || field.disabled) return;
    let top = 0;
    for (let part: Element | null = field; part instanceof HTMLElement && part !== container;)
      [top, part] = [top + part.offsetTop, part.offsetParent];
    field.focus();
    container.scrollTo({ top: top - ROOM_ABOVE, behavior: 'smooth' });
  }, [container, wanted]);
}
