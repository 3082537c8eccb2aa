/*
 * Shows the phone numbers once set-up is done, with a card for each number, the skills of one
 * receptionist and, where needed, a prompt to forward the existing number. Everything is derived
 * on each render from the receptionists and the list of locations; the page keeps no state of its
 * own. Numbers that belong to locations and the one shared by all are brought into one shape
 * first, so that a single loop can draw them.
 */
import { useSelector } from 'react-redux';
import { getLocationAgentAssignments } from '#src/communication/receptionist/agentRules.ts';
import { useIsProvisioned, useReceptionists } from '#src/communication/receptionist/agents.ts';
import { isExistingActive, toTransferValues } from '#src/communication/receptionist/callTransfers.ts';
import { PhoneNumberActions } from '#src/communication/receptionist/PhoneNumberActions.tsx';
import { SetUpForwardingButton } from '#src/communication/receptionist/SetUpForwardingButton.tsx';
import { SkillList } from '#src/communication/receptionist/skills.tsx';
import { RECEPTIONIST_ADD_ON_PATH } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { AnimatedPhoneNumber } from './AnimatedPhoneNumber.tsx';

/**
 * The inner `min(100%, 300px)` lets a column shrink with a container narrower than 300px instead
 * of overflowing it. `auto-fit` collapses empty columns, so a single card takes the full width.
 */
const numbers = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 300px), 1fr))',
  gap: '200',
});
const block = css({
  display: 'grid',
  justifyItems: 'center',
  gap: '150',
  padding: '300',
  textAlign: 'center',
});

/** The set-up is done: here is the number that clients can call. */
export default function SetupSuccessPage() {
  const { data: agents, error, retry } = useReceptionists();
  const isProvisioned = useIsProvisioned();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // An error is shown only while there is no list. Once there is one, the page is drawn even if
  // `error` is set.
  if (!agents) return error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />;

  const { locationPhoneAssignments } = getLocationAgentAssignments(agents, locations);
  // A receptionist without a `locationId` answers for all locations; the first such one counts. If
  // there is none, or it has no number yet, `shared` is empty and its card is left out.
  const shared = agents.find(({ locationId }) => !locationId)?.phoneNumber;
  // A number whose location isn't in `locations` keeps its card, with an empty name.
  const own = locationPhoneAssignments.map(({ locationId, phoneNumber, phoneNumberFriendly }) => ({
    name: locations.find(({ id }) => id === locationId)?.name ?? '',
    phoneNumber,
    phoneNumberFriendly,
  }));
  // The shared number comes last and is renamed to the fields of the others: `phoneNumber` for the
  // animation and the key, `phoneNumberFriendly` for the buttons.
  const all = shared
    ? [
        ...own,
        {
          name: __('All locations'),
          phoneNumber: shared.phoneNumberE164,
          phoneNumberFriendly: shared.phoneNumberFriendly,
        },
      ]
    : own;
  // Takes the last entry, so it relies on the order of the list. For an empty list this is
  // undefined, and the card with the skills is left out.
  const newest = agents.at(-1);
  // One receptionist with such a transfer is enough to show the forwarding step.
  const isForwarded = agents.some((agent) => isExistingActive(toTransferValues(agent)));
  // A single receptionist that isn't provisioned yet is enough to switch the description to the
  // one about learning.
  return (
    <PageFrame maxWidth={960}>
      <PageHead
        title={__('DI Vezavoriz is ready')}
        description={
          agents.every(isProvisioned)
            ? __('It’s now answering your clients.')
            : __('It’s learning your services and prices, and will be ready in a few seconds.')
        }
      >
        <Button onAction={() => redirectTo(RECEPTIONIST_ADD_ON_PATH)}>{__('Done')}</Button>
      </PageHead>
      <div className={numbers}>
        {all.map(({ name, phoneNumber, phoneNumberFriendly }) => (
          <Card key={phoneNumber}>
            <div className={block}>
              <Text as="h2" font="body-m-semibold">
                {name}
              </Text>
              <AnimatedPhoneNumber number={phoneNumber} />
              <PhoneNumberActions phoneNumber={phoneNumberFriendly} />
            </div>
          </Card>
        ))}
      </div>
      {newest && (
        <SettingsCard title={__('What it does for you')}>
          <SkillList held={newest} />
        </SettingsCard>
      )}
      {isForwarded && (
        <div>
          <Text mb="150">
            {__(
              'One step left: forward your existing number so that your clients’ calls reach DI Vezavoriz.',
            )}
          </Text>
          <SetUpForwardingButton />
        </div>
      )}
    </PageFrame>
  );
}
