/*
 * Invites the user to connect the accounting service or to finish a set-up that was begun. The
 * presence of an integration in the context chooses the words.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import { __ } from '#src/settings/texts.ts';
import { accountingPath } from './accountingAuthorisation.ts';
import { AccountingProvider, useAccounting } from './AccountingContext.tsx';

function Introduction() {
  const { service, integration } = useAccounting();
  const { name } = service;
  // Both buttons lead to the same set-up path, so only the title and the label depend on the
  // integration.
  return (
    <AddOnIntroduction
      title={integration ? __('Your setup isn’t finished yet') : __('Connect to %{name}', { name })}
      benefits={[
        __('Each day’s sales, refunds and fees are sent to your accounts automatically.'),
        __('You choose the account for services, products and everything else, down to individual items.'),
        __('Your accountant can find each day’s figures in one place.'),
      ]}
    >
      <Button linkTo={accountingPath(service, 'setup')}>
        {integration ? __('Continue setup') : __('Connect')}
      </Button>
    </AddOnIntroduction>
  );
}

/** Shown while the service isn't connected, or its set-up has been interrupted. */
export default function AccountingIntroduction() {
  // The provider has to stand outside, because Introduction calls useAccounting, which throws
  // without it.
  return (
    <AccountingProvider>
      <Introduction />
    </AccountingProvider>
  );
}
