/*
 * Connects a business's Meta page for bookings and shows which page is connected. The introduction
 * sends the person off to authorise, and `MetaBookingsSetup` receives them on their return,
 * exchanges the answer in the address for a connection and then redirects. Only an end without a
 * connection or a cancellation stays on the setup page, with a message. The details read the name
 * of the connected page.
 */
import { useEffect, useRef, useState } from 'react';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { INTEGRATION_ID } from '#src/core/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { isAuthorisationReturn } from '#src/settings/shared/outsideAuthorisation.ts';
import { __ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import {
  finishMetaAuthorisation,
  META_AUTH_PAGE,
  readMetaPageName,
  startMetaAuthorisation,
} from './metaBookings.ts';

const SLUG = INTEGRATION_ID.FB_AND_IG_BOOKINGS;
const PATH = ADD_ONS_PATHS.integration(SLUG);

export const MetaBookingsIntroduction = () => (
  <AddOnIntroduction
    title={__('Let people book from Facebook and Instagram')}
    benefits={[
      __('Your page gets a “Book now” button.'),
      __('The button takes clients to your booking page, with your services and availability.'),
    ]}
  >
    {META_AUTH_PAGE ? (
      <Button onAction={startMetaAuthorisation}>{__('Connect')}</Button>
    ) : (
      <Text color="neutralFaded">{__('Meta can’t be reached at the moment. Please try again later.')}</Text>
    )}
  </AddOnIntroduction>
);

export function MetaBookingsDetails() {
  const { data: pageName, error, isLoading, retry } = useNewestRead({}, readMetaPageName);
  if (isLoading) return <PageSpinner />;
  // An error counts only while there is no name to show. If the read succeeds without a name, the
  // card appears with that line empty.
  if (error && !pageName) return <LoadFailure error={error} onRetry={retry} />;
  return (
    <SettingsCard
      title={__('Connected page')}
      description={__('People who visit your page on Facebook or Instagram can book with you.')}
      titleSuffix={
        <Button variant="secondary" linkTo={ADD_ONS_PATHS.disable(SLUG)}>
          {__('Disable')}
        </Button>
      }
    >
      <Text font="body-m-medium">
        <bdi>{pageName}</bdi>
      </Text>
    </SettingsCard>
  );
}

/**
 * The ends that keep the person on the setup page. 'connected' and 'cancelled' redirect instead,
 * and until one of the four is known the spinner stays.
 */
type Failure = 'failed' | 'not-started';

/** The page to which Meta leads back. */
export function MetaBookingsSetup() {
  // Decided once, on the first render. The effect below drops the query from the address, so a
  // later look at it could give a different answer.
  const [isReturn] = useState(() => isAuthorisationReturn(currentHistory().location.search));
  const [failure, setFailure] = useState<Failure>();
  // Lets the effect do its work once per mounted component, even where React's StrictMode runs
  // effects twice. A second run would try to finish again with an address that has already lost
  // its query.
  const hasStarted = useRef(false);
  useEffect(() => {
    if (hasStarted.current) return;
    hasStarted.current = true;
    // Someone who opens the setup address without coming back from an authorisation is sent to the
    // integration's own page.
    if (!isReturn) return redirectTo(PATH);
    // Has to be read before the redirect below, which replaces the address it comes from.
    const query = new URLSearchParams(currentHistory().location.search);
    // The code leaves the address before anything else happens.
    redirectTo(ADD_ONS_PATHS.setup(SLUG));
    // A failed connection arrives here as the value 'failed', not as a rejection, so one `then`
    // handles the four ends.
    void finishMetaAuthorisation(query).then((end) => {
      if (end === 'connected') redirectTo(ADD_ONS_PATHS.afterWizard(SLUG));
      else if (end === 'cancelled') redirectTo(PATH);
      else setFailure(end);
    });
  }, [isReturn]);

  if (!failure) return <PageSpinner />;
  return (
    <PageFrame>
      <EmptyState
        about="failed"
        isWhole
        headerAs="h1"
        header={__('Your page couldn’t be connected')}
        description={
          failure === 'not-started'
            ? __('This link is no longer valid. Please start over.')
            : __('Please try again.')
        }
        action={
          failure === 'not-started'
            ? { text: __('Back'), onAction: () => redirectTo(PATH) }
            : { text: __('Try again'), onAction: startMetaAuthorisation }
        }
      />
    </PageFrame>
  );
}
