import { useEffect, useState } from 'react';
import { __ } from '#src/accounts/access/texts.ts';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Logo } from '#src/design-system/logo/Logo.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';

const page = css({
  display: 'grid',
  alignContent: 'center',
  justifyContent: 'center',
  minHeight: '[100dvh]',
  padding: '300',
});
const column = css({ display: 'grid', gap: '300', width: '[min(400px, 100vw - 48px)]' });
// The drawing, not its box, stands at the edge.
const mark = css({ marginInlineStart: '[-4px]' });
const title = css({ textStyle: 'header.xl.bold' });
const words = css({ textStyle: 'body.m.regular', color: 'foreground.neutralFaded', marginBlockStart: '50' });
const problem = css({ textStyle: 'body.s.regular', color: 'foreground.danger' });

/** Where everybody arrives whom the services don't know. Back in, the person goes on where they were. */
export default function SignInPage() {
  const status = useSessionStatus();
  const target = useLocationValue(({ search }) => new URLSearchParams(search).get('redirectTo'));
  const [hasTried, setTried] = useState(false);
  useEffect(() => {
    if (status === 'signed-in') redirectTo(getSafeRedirectPath(target));
  }, [status, target]);

  const signIn = () => {
    setTried(true);
    moduleRegistry.eventBus.emit('user-authenticated');
  };
  const isBusy = status === 'loading' || status === 'signed-in';
  // Whether anybody is signed in isn't known yet, or the session is still ending.
  if (isBusy && !hasTried) {
    return (
      <main className={page}>
        <PageSpinner />
      </main>
    );
  }

  return (
    <main className={page}>
      <div className={column}>
        <Logo size="xl" className={mark} />
        <header>
          <h1 className={title}>{__('You are signed out')}</h1>
          <p className={words}>{__('Sign in to go on where you were.')}</p>
        </header>
        <Button size="l" isFull isPending={isBusy} onAction={signIn}>
          {__('Sign in')}
        </Button>
        {hasTried && !isBusy && (
          <p className={problem} role="alert">
            {status === 'failed'
              ? __("Your workspace couldn't be loaded. Please try again.")
              : __("We don't know who you are yet. Please try again.")}
          </p>
        )}
      </div>
    </main>
  );
}
