/*
 * Draws the button that opens a location's waitlist, with a badge for entries that can be booked
 * and a one-time style hint beside it. A GraphQL subscription supplies the counts, and until its
 * first data arrives the button has its plain title and neither badge nor hint. The two extras
 * depend on different numbers: the badge needs something to book, the hint only somebody waiting.
 */
import { useEffect, useRef, useState } from 'react';
import { waitlistDrawerUrl } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { pageQuery } from '#src/calendar/paths.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { waitlistButtonCountsSubscriptionSubscription as Counted } from '#src/core/graphql/types.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { HourglassIcon } from '#src/design-icons/HourglassIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Badge } from '#src/design-system/badges/Badge.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ONBOARDING_HIGHLIGHT } from '#src/shared-ui/highlights/onboardingHighlights.ts';
import { OnboardingHighlightPopover } from '#src/shared-ui/highlights/OnboardingHighlightPopover.tsx';
import { waitlistButtonCountsSubscription } from './waitlistCounts.graphql.ts';

const frame = css({ position: 'relative', display: 'flex' });
// On the icon, as in the navigation: outside the button, it would touch the next one.
const corner = css({
  position: 'absolute',
  insetBlockStart: '0',
  insetInlineStart: '[calc(100% - 16px)]',
  pointerEvents: 'none',
});

/** In milliseconds. People who open the calendar look for an appointment first, so the highlight waits. */
const HIGHLIGHT_AFTER = 3000;

function useWaitlistCounts(locationId: string) {
  // The location is stored with the counts because this state outlives a change of `locationId`.
  const [known, setKnown] = useState<Counted & { locationId: string }>();
  // Returning `unsubscribe` as the cleanup ends the old subscription when the location changes or
  // the button unmounts. A result without data is skipped, so the last counts stay.
  useEffect(
    () =>
      mainGraphqlClient
        .subscription(waitlistButtonCountsSubscription, { locationId })
        .subscribe(({ data }) => data && setKnown({ ...data, locationId })).unsubscribe,
    [locationId],
  );
  // After a switch from location 1 to 2, the state holds the counts of 1 until 2 answers.
  // Meanwhile this gives undefined, so the button never shows another location's numbers.
  return known?.locationId === locationId ? known.waitlistEntriesSummary : undefined;
}

/** Opens a location's waitlist. The count shows how many entries could be booked now. */
export function WaitlistButton({ locationId }: { locationId: string }) {
  const counts = useWaitlistCounts(locationId);
  const button = useRef<HTMLElement>(null);

  function open() {
    // The address is read at the click, not at render, so the drawer gets the query as it is by
    // then.
    const query = pageQuery(window.location.search);
    query.set('location_id', locationId);
    navigateTo(waitlistDrawerUrl({ search: `?${query}` }));
  }

  // Stays undefined until counts arrive, and the button then falls back to the plain word. The
  // badge is hidden from screen readers and limited to 99, so the exact numbers are found here.
  const title =
    counts &&
    __('Waiting: %{waiting}. Available to book: %{available}.', {
      waiting: counts.requestedCount,
      available: counts.availableToBookCount,
    });
  return (
    <div className={frame}>
      <Button
        ref={button}
        variant="tertiary"
        qaType="waitlist-button"
        title={title ?? __('Waitlist')}
        icon={HourglassIcon}
        isLabelHidden
        onAction={open}
      >
        {__('Waitlist')}
      </Button>
      {counts && counts.availableToBookCount > 0 && (
        <div className={corner} data-qa="waitlist-count" aria-hidden>
          <Badge color="accent" value={counts.availableToBookCount} maxCount={99} />
        </div>
      )}
      {counts && counts.requestedCount > 0 && (
        <OnboardingHighlightPopover
          id={ONBOARDING_HIGHLIGHT.WAITLIST}
          delay={HIGHLIGHT_AFTER}
          triggerRef={button}
          title={__('Fill open times from the waitlist')}
        >
          {__(
            'Add clients who want an earlier time. When a time opens up, this button shows how many of them you can book.',
          )}
        </OnboardingHighlightPopover>
      )}
    </div>
  );
}
