/*
 * Completes the connection when Instagram sends the person back. The effect reads the query,
 * clears the address and hands the query to finishInstagramConnection, whose answer decides what
 * is drawn. Connected and cancelled lead straight back to the profile tab, while the other two
 * answers show an error with its own heading.
 */
import { useEffect, useRef, useState } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { useOwnAccount } from '#src/accounts/user-account/useOwnAccount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { finishInstagramConnection, INSTAGRAM_TAB, type InstagramReturn } from './instagram.ts';
import { InstagramOutcome, InstagramStatusLayout } from './InstagramStatus.tsx';

/** The page to which Instagram's authorisation page returns, both in the phone app and in a browser. */
export default function InstagramLoginRedirectNativePage() {
  const account = useOwnAccount();
  // Undefined while the connection is still being made, which shows the skeleton.
  const [outcome, setOutcome] = useState<InstagramReturn>();
  // The effect can run more than once. A second run would find the query and the stored state gone
  // and replace a good outcome with 'not-started'.
  const hasStarted = useRef(false);

  useEffect(() => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    // Has to be read before the redirect, which drops the query.
    const query = new URLSearchParams(currentHistory().location.search);
    // Removes the code from the address before anything else.
    redirectTo(ACCOUNT_ROUTES.INSTAGRAM_RETURN);
    void finishInstagramConnection(query, account.id).then((end) => {
      if (end === 'connected') toastService.addSuccessToast(__('Instagram connected'));
      setOutcome(end);
    });
  }, [account.id]);

  if (outcome === 'connected' || outcome === 'cancelled') return <Redirect to={INSTAGRAM_TAB} />;
  return (
    <InstagramStatusLayout>
      {outcome ? (
        <InstagramOutcome
          about="failed"
          header={
            outcome === 'failed' ? __('Instagram couldn’t be connected') : __('This link is no longer valid')
          }
          description={__('Please start over from your profile.')}
        />
      ) : (
        <Skeleton height={240} />
      )}
    </InstagramStatusLayout>
  );
}
