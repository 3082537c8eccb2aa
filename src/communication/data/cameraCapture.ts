function findsCamera(): boolean {
  if (typeof window === 'undefined') return false;
  return 'capture' in document.createElement('input') && Boolean(navigator.mediaDevices?.getUserMedia);
}

const isSupported = findsCamera();

/** Whether a file field can open the camera. */
export const useCameraCaptureSupport = () => isSupported;
