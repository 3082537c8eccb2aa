const COPIED = [
  'direction',
  'font',
  'letterSpacing',
  'paddingInlineEnd',
  'paddingInlineStart',
  'textAlign',
] as const;

/** Where a character of a text area is on the screen. No browser says so, so a copy of the text area is measured. */
export function caretPlace(area: HTMLTextAreaElement, index: number) {
  const look = getComputedStyle(area);
  const twin = document.createElement('div');
  for (const property of COPIED) twin.style[property] = look[property];
  Object.assign(twin.style, {
    position: 'absolute',
    visibility: 'hidden',
    whiteSpace: 'pre-wrap',
    overflowWrap: 'break-word',
    boxSizing: 'border-box',
    lineHeight: look.lineHeight,
    width: `${area.clientWidth}px`,
  });
  const mark = document.createElement('span');
  mark.textContent = '@';
  twin.append(area.value.slice(0, index), mark);
  document.body.append(twin);
  const { offsetLeft, offsetTop } = mark;
  twin.remove();
  const box = area.getBoundingClientRect();
  return {
    x: box.left + offsetLeft,
    y: box.top + offsetTop - area.scrollTop,
    lineHeight: Number.parseFloat(look.lineHeight),
  };
}
