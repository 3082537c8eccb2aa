/*
 * Gives a screen one large button for leaving it, either to a given address or to the sign-in
 * page.
 */
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';

interface BackToLoginButtonProps {
  /** Goes back to this address, or forward if it isn't in the history. */
  backTo?: string;
  buttonText: string;
  /**
   * Has an effect only without `backTo`: the sign-in page then keeps the current query.
   */
  withSearchParams?: boolean;
}

export function BackToLoginButton({ backTo, buttonText, withSearchParams }: BackToLoginButtonProps) {
  const leave = () =>
    backTo ? navigateBack(backTo) : navigateTo(USER_PATHS.SIGN_IN, { keepQueryParams: withSearchParams });
  // `ONLY_FIELD` moves the focus here, so the keyboard works at once.
  return (
    <Button size="l" isFull qaType="back-to-login" onAction={leave} {...ONLY_FIELD}>
      {buttonText}
    </Button>
  );
}
