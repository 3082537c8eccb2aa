// Until the page has been touched, browsers refuse to vibrate and log an error.
function vibrate(pattern: VibratePattern) {
  if (navigator.userActivation?.hasBeenActive !== false) navigator.vibrate?.(pattern);
}

export const vibrateLong = () => vibrate([100, 20, 100, 20, 100]);
export const vibrateMedium = () => vibrate(50);
export const hapticTick = () => vibrate(10);
