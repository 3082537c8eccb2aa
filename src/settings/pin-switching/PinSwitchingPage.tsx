/*
 * Shows whether PIN switching is on, with the stored lock settings and the buttons that fit its
 * state. One query feeds the page: the badge, the details and the choice of buttons all derive
 * from its configuration. The buttons lead to the setup, enable at once, or open a confirmation
 * before disabling. That confirmation is mounted as a route beside the card, so its button merely
 * navigates to it.
 */
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/settings/texts.ts';
import { ConfirmDisablePinSwitchingModal } from './ConfirmDisablePinSwitchingModal.tsx';
import { PIN_SETTINGS_CARD_QA as QA, PinSwitchingConfigDetails } from './PinSwitchingConfigDetails.tsx';
import {
  getPinSwitchingCardAction,
  updatePinAuthorizationConfiguration,
  usePinSwitchingWorkspaceConfiguration,
} from './pinSwitchingSettings.ts';
import { navigateToPinSwitchingSetup } from './setupSteps.ts';

const PinSwitchingStatusBadge = ({ isEnabled }: { isEnabled: boolean }) => (
  <Tag variant={isEnabled ? 'positive' : 'disabled'} qaType={QA.STATUS} css={{ flexShrink: 0 }}>
    {isEnabled ? __('On') : __('Off')}
  </Tag>
);

async function enable() {
  // Sends nothing but the flag, without lock settings or a choice of team members. The update
  // catches its own failures, shows a toast for them and answers false, so the success toast has
  // to wait for true.
  if (await updatePinAuthorizationConfiguration({ input: { enabled: true } }))
    toastService.addSuccessToast(__('PIN switching was enabled'));
}

function CardActions({ action }: { action: ReturnType<typeof getPinSwitchingCardAction> }) {
  if (action === 'setup') {
    return (
      <Button qaType={QA.SET_UP_BUTTON} onAction={navigateToPinSwitchingSetup}>
        {__('Set up')}
      </Button>
    );
  }
  if (action === 'enable') {
    return (
      <Button qaType={QA.ENABLE_DISABLE_BUTTON} onAction={enable}>
        {__('Enable')}
      </Button>
    );
  }
  // What is left is 'edit', which means that PIN switching is enabled. Disable carries the same QA
  // id as Enable above; the two are never shown together.
  return (
    <>
      <Button qaType={QA.EDIT_BUTTON} onAction={navigateToPinSwitchingSetup}>
        {__('Edit')}
      </Button>
      <Button
        variant="secondary"
        qaType={QA.ENABLE_DISABLE_BUTTON}
        onAction={() => ConfirmDisablePinSwitchingModal.navigateTo()}
      >
        {__('Disable')}
      </Button>
    </>
  );
}

export default function PinSwitchingPage() {
  const [{ data, fetching }, askAgain] = usePinSwitchingWorkspaceConfiguration();
  // A loaded answer may hold no configuration, which means that nothing has been set up. The badge
  // then reads Off, the details are left out and the action is 'setup'.
  const config = data?.pinSwitchingWorkspaceConfiguration;
  // As long as there is data, a running request doesn't replace the page with the skeleton.
  if (!data && fetching) return <SettingsPageSkeleton.Page variant="article" />;
  // Having neither data nor a running request means that loading has failed, so the user can ask
  // again.
  if (!data) return <SettingsErrorPlaceholder onRetry={() => askAgain()} />;

  return (
    <SettingsSubpage
      title={__('PIN switching')}
      description={__('Let team members share a device, each with their own access')}
    >
      <SettingsCard
        title={__('Lock screen')}
        description={__(
          'The screen locks automatically, and each team member unlocks it with their own PIN code.',
        )}
        titleSuffix={<PinSwitchingStatusBadge isEnabled={Boolean(config?.enabled)} />}
      >
        {config && <PinSwitchingConfigDetails config={config} />}
        <Flex gap="100" wrap="wrap">
          <CardActions action={getPinSwitchingCardAction(config)} />
        </Flex>
      </SettingsCard>
      <ConfirmDisablePinSwitchingModal.Route />
    </SettingsSubpage>
  );
}
