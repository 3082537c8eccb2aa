/** Reports a position only once it is `distance` px from the last reported one, starting at the top. */
export function throttleScrollBy<Position extends { scrollTop: number }>(
  callback: (position: Position) => void,
  distance: number,
) {
  let lastTop = 0;
  return (position: Position) => {
    if (Math.abs(position.scrollTop - lastTop) < distance) return;
    lastTop = position.scrollTop;
    callback(position);
  };
}
