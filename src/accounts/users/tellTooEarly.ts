/*
 * Shows an error toast with the seconds left until another code may be sent.
 */
import { n__ } from '#src/accounts/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';

/**
 * `n` is passed twice: once to choose singular or plural, once to fill the placeholder.
 */
export const tellTooEarly = (n: number) =>
  toastService.addErrorToast(
    n__('Code already sent. Try again in %{n} second.', 'Code already sent. Try again in %{n} seconds.', n, {
      n,
    }),
  );
