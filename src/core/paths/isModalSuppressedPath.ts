/** Pages on which nothing opens by itself: those that only lead on, and the calendar with something over it. */
export const isModalSuppressedPath = (path = window.location.pathname) =>
  path === '/' || path.startsWith('/not-found') || /^\/calendar\/[^?]/.test(path);
