interface StackedToast {
  id: string;
  state: string;
}

type Measure = (id: string) => number;

/**
 * How far each toast moves from the edge or corner where the stack begins, in px. A toast that is leaving keeps its
 * position but takes no space, so that the next ones close the gap.
 */
export function computeToastStackLayout(
  toasts: readonly StackedToast[],
  position: string,
  heightOf: Measure,
  widthOf: Measure,
) {
  const isTop = position.includes('top');
  const isCentered = position.includes('center');
  const layout = { heights: [] as number[], transitionsY: [] as number[], transitionsX: [] as number[] };
  let taken = 0;

  for (const { id, state } of toasts) {
    const height = heightOf(id);
    const room = state === 'exiting' ? 0 : height;
    layout.heights.push(room);
    layout.transitionsY.push(isTop ? taken + height : -taken);
    layout.transitionsX.push(isCentered ? -widthOf(id) / 2 : 0);
    taken += room;
  }
  return layout;
}
