/*
 * Shows one receptionist call in a modal that finds the call by an id from its route.
 * `CallDetails` reads the call and chooses between the call itself, a failure, a skeleton and a
 * notice that it no longer exists. `Call` lays out the caller, the outcome and the links, and
 * `Transcript` reads the spoken lines on its own. The transcript and the client's picture are read
 * only once the call is there, so neither holds back the rest.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { clientDrawerPath } from '#src/clients/paths.ts';
import { ClientAvatar } from '#src/clients/shared/ClientAvatar.tsx';
import { useAgentPlaces } from '#src/communication/receptionist/agentPlaces.ts';
import { __ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { ReceptionistCallFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { cachedListLookup } from './cachedListLookup.ts';
import { callerOf, sayLength } from './callOutcomes.ts';
import { receptionist_call, receptionist_callerAvatar } from './calls.graphql.ts';
import { OutcomeTags } from './OutcomeTags.tsx';

/** A client's picture; null for unknown callers and clients without one. */
const useCustomerAvatarUrl = (clientId: string | null): string | null =>
  useNewestRead(
    clientId ?? undefined,
    async (id) => (await readOrThrow(receptionist_callerAvatar, { id })).client?.avatar?.thumbUrl ?? null,
  ).data ?? null;

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const head = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '150' });
const lines = css({ display: 'grid', gap: '100' });
/**
 * `start` and `end` follow the writing direction, so the two speakers swap sides in right-to-left
 * languages. The limited width leaves a gap that makes the sides visible.
 */
const line = recipe({
  base: { maxWidth: '[85%]', paddingBlock: '100', paddingInline: '150', borderRadius: 'l' },
  variants: {
    isClient: {
      true: { justifySelf: 'end', background: 'background.accentFaded' },
      false: { justifySelf: 'start', background: 'background.neutralFaded' },
    },
  },
});

/**
 * A missing call becomes null and not undefined, because `CallDetails` takes undefined to mean
 * that nothing has been read yet.
 */
const readCall = async (id: string) => (await readOrThrow(receptionist_call, { id })).call ?? null;
/**
 * Stands outside the component, so `useNewestRead` gets the same function on each render, and
 * hands on nothing but the id.
 */
const lookUp = (id: string) => cachedListLookup(id);

function Transcript({ call }: { call: ReceptionistCallFragment }) {
  const { data, retry } = useNewestRead(call.id, lookUp);
  if (!data) return <Skeleton width="100%" height={200} />;
  // Every call begins with a greeting, so an empty list means that it couldn't be read.
  if (!data.length) return <LoadFailure onRetry={retry} />;
  // The same sentence can occur twice in a call, so the index is part of the key. Sides and
  // colours say nothing to a screen reader, hence the hidden speaker name before each line.
  // `dir="auto"` lets each line follow the direction of its own language.
  return (
    <ol className={lines} aria-label={__('Transcript')}>
      {data.map(({ speaker, text }, index) => (
        <li key={`${index} ${text}`} className={line({ isClient: speaker === 'client' })}>
          <VisuallyHidden>{speaker === 'client' ? callerOf(call) : call.agentName}: </VisuallyHidden>
          <Text as="span" dir="auto">
            {text}
          </Text>
        </li>
      ))}
    </ol>
  );
}

function Call({ call }: { call: ReceptionistCallFragment }) {
  const { dayCommaTime } = useBusinessFormats();
  const { placeName } = useAgentPlaces()(call);
  const { customers } = usePermissions();
  const src = useCustomerAvatarUrl(call.clientId ?? null);
  // Splits at the first space: “Mary Ann Lee” gives “Mary” and “Ann Lee”. A single word leaves the
  // last name empty.
  const [firstName, ...lastNames] = call.callerName.split(' ');
  // `filter(Boolean)` drops an empty place or length, so no separator is left dangling. The number
  // keeps its left-to-right order inside right-to-left text through `bdi`. The link to the client
  // needs a known client and the `customers` permission, while the one to the appointment needs
  // only a booking.
  return (
    <div className={column}>
      <div className={head}>
        <ClientAvatar
          customerId={call.clientId}
          avatarUrl={src}
          firstName={firstName}
          lastName={lastNames.join(' ')}
          size="l"
        />
        <div>
          <Text font="body-m-semibold">{callerOf(call)}</Text>
          <Text color="neutralFaded">
            {[dayCommaTime(call.startedAt), placeName, sayLength(call.durationInSeconds)]
              .filter(Boolean)
              .join(DotCharacter)}
          </Text>
        </div>
        <OutcomeTags {...call} />
      </div>
      {call.transferredTo && (
        <Text color="neutralFaded">
          {__('Transferred to %{number}', { number: <bdi dir="ltr">{call.transferredTo}</bdi> })}
        </Text>
      )}
      <Flex gap="100" wrap="wrap">
        {call.bookingId && (
          <Button variant="secondary" linkTo={APPOINTMENT_DRAWER_PATHS.viewLink(call.bookingId)}>
            {__('View appointment')}
          </Button>
        )}
        {call.clientId && customers && (
          <Button variant="secondary" linkTo={clientDrawerPath(call.clientId)}>
            {__('View client')}
          </Button>
        )}
      </Flex>
      <Transcript call={call} />
    </div>
  );
}

function CallDetails({ match, closeModal }: RoutedModalProps) {
  const { data: call, error, retry } = useNewestRead(match.params.callId, readCall);
  // The order matters. A call that is there is shown even if there is an error as well. The error
  // comes before the skeleton, because after a failed first read the call is still undefined and
  // the skeleton would never give way. What remains is null, a call that the server doesn't have.
  function content() {
    if (call) return <Call call={call} />;
    if (error) return <LoadFailure isWhole error={error} onRetry={retry} />;
    if (call === undefined) return <Skeleton width="100%" height={280} />;
    return <EmptyState about="notFound" isWhole header={__('This call no longer exists')} />;
  }
  return (
    <Modal isOpen size="wide" title={__('Call')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>{content()}</Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The last argument names the route parameter that `CallDetails` reads as `match.params.callId`,
 * so the two have to change together.
 */
export const CallModal = createModalRoute(CallDetails, 'call', 'callId');
