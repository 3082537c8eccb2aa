export const SORTABLE_TRANSITION = { duration: 250, easing: 'cubic-bezier(0.76, 0, 0.24, 1)' };

/** Moves without scaling, which would stretch cells of different sizes. */
export const translationOf = (transform: { x: number; y: number } | null) =>
  transform ? `translate3d(${Math.round(transform.x)}px, ${Math.round(transform.y)}px, 0)` : undefined;
