/** Pages on which nothing opens automatically: those that only redirect, and the calendar with something over it. */
export const isModalSuppressedPath = (path = window.location.pathname) =>
  path === '/' || path.startsWith('/not-found') || /^\/calendar\/[^?]/.test(path);
