import { toActionHandler } from '#src/core/components/toActionHandler.ts';
import { toastService } from '#src/core/notices/toastService.ts';

interface Options {
  /** Tells people that they lack the permission; by default, nothing happens then. */
  showToast?: boolean;
}

const refuse = ({ showToast = true }: Options) =>
  showToast ? () => toastService.addPermissionToast() : () => {};

function isAllowed(allowed: unknown): boolean {
  if (typeof allowed === 'object' && allowed !== null) return Object.values(allowed).every(Boolean);
  return allowed !== undefined && allowed !== false;
}

/**
 * Keeps a control visible for everybody: without the permission, using it only shows a message.
 * `onAction={permittedAction(canBookAppointments, book)}`. If given an object of permissions, it requires all of them.
 */
export const permittedAction = <Args extends unknown[], Result>(
  allowed: unknown,
  action: (...args: Args) => Result,
  options: Options = {},
): ((...args: Args) => Result | void) => (isAllowed(allowed) ? action : refuse(options));

/** The same for actions that return a promise. */
export const permittedActionAsync = <Args extends unknown[], Result>(
  allowed: unknown,
  action: (...args: Args) => Promise<Result>,
  options: Options = {},
): ((...args: Args) => Promise<Result | void>) => (allowed ? action : toActionHandler(refuse(options)));
