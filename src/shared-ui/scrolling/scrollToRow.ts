/**
 * Scrolls to a row of a `WindowedRows`. If the row isn't drawn yet, its place is estimated; the rows on the way are then
 * measured, so each step comes closer.
 */
export function scrollToRow(body: HTMLElement, index: number, rowHeight: number, steps = 12) {
  const row = body.querySelector(`[data-index="${index}"]`);
  if (row) row.scrollIntoView({ block: 'start' });
  else {
    const mark = body.appendChild(document.createElement('span'));
    mark.style.position = 'absolute';
    mark.style.top = `${index * rowHeight}px`;
    mark.scrollIntoView({ block: 'start' });
    mark.remove();
  }
  if (steps > 1) requestAnimationFrame(() => scrollToRow(body, index, rowHeight, steps - 1));
}
