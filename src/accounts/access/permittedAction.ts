import { toActionHandler } from '#src/core/components/toActionHandler.ts';
import { toastService } from '#src/core/notices/toastService.ts';

interface Options {
  /** Without it a refused action does nothing at all. */
  showToast?: boolean;
}

const refuse = ({ showToast = true }: Options) =>
  showToast ? () => toastService.addPermissionToast() : () => {};

function isAllowed(allowed: unknown): boolean {
  if (typeof allowed === 'object' && allowed !== null) return Object.values(allowed).every(Boolean);
  return allowed !== undefined && allowed !== false;
}

/**
 * Keeps a control in view for everybody: without the permission its use only says so.
 * `onAction={permittedAction(canBookAppointments, book)}`. Of an object of permissions all are needed.
 */
export const permittedAction = <Args extends unknown[], Result>(
  allowed: unknown,
  action: (...args: Args) => Result,
  options: Options = {},
): ((...args: Args) => Result | void) => (isAllowed(allowed) ? action : refuse(options));

/** The same for actions that give a promise. */
export const permittedActionAsync = <Args extends unknown[], Result>(
  allowed: unknown,
  action: (...args: Args) => Promise<Result>,
  options: Options = {},
): ((...args: Args) => Promise<Result | void>) => (allowed ? action : toActionHandler(refuse(options)));
