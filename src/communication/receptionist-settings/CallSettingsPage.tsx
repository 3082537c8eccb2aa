/*
 * Draws the settings page for calls: a way into the forwarding guide, and one row per
 * call-answering receptionist with its transfer number and schedule. The receptionists are read
 * once for the page and narrowed to those the user can reach. That narrowed list feeds the rows as
 * well as the modal route, while the loop banner gets the full list. Edit links don't pass an
 * agent along; they navigate to the modal with an id, and the modal finds the agent in the list it
 * was given.
 */
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { useAgentPlaces } from '#src/communication/receptionist/agentPlaces.ts';
import { type ReceptionistAgent, useReceptionists } from '#src/communication/receptionist/agents.ts';
import { TRANSFER_SCHEDULES } from '#src/communication/receptionist/callTransfers.ts';
import { openForwardingGuide } from '#src/communication/receptionist/SetUpForwardingButton.tsx';
import { TransferLoopBanner } from '#src/communication/receptionist-warnings/TransferLoopBanner.tsx';
import { __, html__ } from '#src/communication/texts.ts';
import { answersCalls, TRANSFER_SCHEDULE, type TransferSchedule } from '#src/communication/wire.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { MinusCircleIcon } from '#src/design-icons/MinusCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { SETTINGS_RICH_TEXT_TAGS } from '#src/settings/shared/richTextTags.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { ALL_AGENTS, CallTransfersModal } from './CallTransfersModal.tsx';

/**
 * minmax(0, 1fr) lets the column shrink below the width of its content, so a long place name can't
 * widen the card.
 */
const rows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const row = css({ display: 'flex', alignItems: 'flex-start', justifyContent: 'space-between', gap: '200' });
const summary = css({ display: 'grid', gap: '75', marginBlockStart: '75' });
const item = css({ display: 'flex', alignItems: 'center', gap: '100' });

/**
 * The link is part of the translated sentence, so the text without a link is a sentence of its own
 * and not the first one cut short. It is used when the help address is falsy; leaving the argument
 * out, or passing undefined, takes the default address.
 */
const describeForwarding = (help = HELP_CENTER_LINKS.CALL_FORWARDING) =>
  help
    ? html__(
        'To use your existing number, follow our step-by-step setup guide. <a>Learn more</a>',
        null,
        linkTag(help),
      )
    : __('To use your existing number, follow our step-by-step setup guide.');

const CallForwardingSection = () => (
  <SettingsCard
    title={__('Call forwarding')}
    description={describeForwarding()}
    titleSuffix={
      <Button variant="secondary" shape="pill" onAction={openForwardingGuide}>
        {__('View')}
      </Button>
    }
  />
);

/**
 * Just the two fields the summary reads, so it can be drawn from anything that carries them and
 * not only from a whole agent.
 */
type SummaryProps = Pick<ReceptionistAgent, 'escalationPhoneNumberFriendly' | 'escalationSchedule'>;

/** Where callers are put through to, and when. */
export function CallTransferSummary({
  escalationPhoneNumberFriendly: number,
  escalationSchedule,
}: SummaryProps) {
  // The schedule comes as a plain string. Object.hasOwn keeps an unknown value, or an inherited
  // key such as "toString", from being taken for an entry; the result is then undefined and the
  // schedule's line is left out.
  const schedule = Object.hasOwn(TRANSFER_SCHEDULES, escalationSchedule)
    ? TRANSFER_SCHEDULES[escalationSchedule as TransferSchedule]
    : undefined;
  // The two lines are decided separately. With NEVER the number's line is dropped, even if a
  // number is stored. With another schedule and no number, that line stays and says that none is
  // configured. An unknown schedule counts as "not NEVER", so the number is still shown, without a
  // schedule below it.
  return (
    <ul className={summary}>
      {escalationSchedule !== TRANSFER_SCHEDULE.NEVER && (
        <li className={item}>
          {number ? <CheckCircleIcon color="positive" /> : <MinusCircleIcon color="neutralFaded" />}
          <Text as="span">
            {number
              ? html__(
                  'Transfer calls to <strong>%{number}</strong>',
                  { number: <TextPhoneNumber css={{ whiteSpace: 'nowrap' }}>{number}</TextPhoneNumber> },
                  SETTINGS_RICH_TEXT_TAGS,
                )
              : __('No transfer number configured')}
          </Text>
        </li>
      )}
      {schedule && (
        <li className={item}>
          <schedule.icon color={schedule.color} />
          <Text as="span">{schedule.text()}</Text>
        </li>
      )}
    </ul>
  );
}

/** How calls reach the receptionist, and from there the team. */
export default function CallSettingsPage() {
  const { data, error, retry } = useReceptionists();
  const placeOf = useAgentPlaces();
  const reachable = useReachableLocations();
  // Data goes before the error: once there are receptionists to show, a failed read doesn't
  // replace them with the placeholder. All hooks stand above this return, because React needs them
  // called in the same order on each render.
  if (!data)
    return error ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page variant="article" />
    );
  // A receptionist without a location passes without a look at the reachable ones, as it isn't
  // bound to a place. With reachable locations 1 and 2, agents at 1, at 3 and without a location
  // leave the first and the last, provided that both answer calls.
  const agents = data.filter(
    ({ enabledChannels, locationId }) =>
      answersCalls(enabledChannels) && (!locationId || reachable.some(({ id }) => id === locationId)),
  );
  // The modal's route is drawn here with the filtered agents, so an address with the id of an
  // agent that was filtered out opens nothing. "Edit all" needs at least two rows; with one, its
  // own edit link does the same.
  return (
    <SettingsSubpage title={__('Calls')} description={__('How clients reach DI Vezavoriz and your team.')}>
      <TransferLoopBanner agents={data} />
      <CallForwardingSection />
      <SettingsCard
        title={__('Call transfers')}
        description={
          agents.length
            ? __('Where callers go when they want to speak to someone.')
            : __('None of your receptionists answer calls yet.')
        }
        titleSuffix={
          agents.length > 1 && (
            <Link text={__('Edit all')} onAction={() => CallTransfersModal.navigateTo([ALL_AGENTS])} />
          )
        }
      >
        {agents.length > 0 && (
          <ul className={rows}>
            {agents.map((agent) => (
              <li key={agent.id} className={row}>
                <div>
                  <Text font="body-m-semibold">{placeOf(agent).placeName}</Text>
                  <CallTransferSummary {...agent} />
                </div>
                <Link
                  text={__('Edit')}
                  aria-label={__('Edit call transfers for %{location}', {
                    location: placeOf(agent).placeName,
                  })}
                  onAction={() => CallTransfersModal.navigateTo([agent.id])}
                />
              </li>
            ))}
          </ul>
        )}
      </SettingsCard>
      <CallTransfersModal.Route agents={agents} />
    </SettingsSubpage>
  );
}
