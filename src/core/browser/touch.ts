/**
 * True when the window knows touch events or the browser reports a touch point, so laptops with a
 * touchscreen can count, too.
 */
export const isTouchDevice = () => 'ontouchstart' in window || navigator.maxTouchPoints > 0;
