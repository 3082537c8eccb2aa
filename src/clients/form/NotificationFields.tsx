/*
 * Lets the team choose by which channels a client gets appointment notifications and marketing.
 * Each group of checkboxes combines three sources: the form's values, the channels that the
 * business offers and the settings of the client's online account. Channels the business lacks are
 * left out, and those the client turned off are shown but locked. Above the groups, a notice about
 * the payment policy appears when cards are taken and a policy exists.
 */
import { use, type ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { customerAvailableChannelsSelectors } from '#src/clients/setup/clientSettingSelectors.ts';
import { tightColumn } from '#src/clients/shared/clientLayout.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { __ } from '#src/clients/texts.ts';
import type { Channels } from '#src/clients/wire.ts';
import { providerAvailableChannelsSelectors } from '#src/core/entities/businessSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { FormStructure } from '#src/design-system/form-structure/FormStructure.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ClientFormContext } from './ClientFormContext.ts';
import type { ClientFormValues } from './clientFormValues.ts';
import { AppointmentProtectionStrategy } from './protectionStrategy.graphql.ts';

/** Shows its children where the business has a payment policy, and takes cards to enforce it. */
function AppointmentProtectionBannerGate({ children }: { children: ReactNode }) {
  const takesCards = useSelector(providerSelectors.getQuorvelSetting) === QUORVEL_SETTING.PAYMENTS_ENABLED;
  // The query is paused for a business that doesn't take cards, as its answer couldn't change the
  // result.
  const [{ data, fetching, error }] = useGatewayQuery({
    query: AppointmentProtectionStrategy,
    variables: {},
    pause: !takesCards,
  });
  // A missing answer or setting counts as no protection, so the notice needs a definite strategy
  // to appear.
  const strategy = data?.setting?.strategy ?? 'NO_PROTECTION';
  // While the query is loading or after it has failed, the notice stays away instead of appearing
  // on a guess.
  return takesCards && !fetching && !error && strategy !== 'NO_PROTECTION' && children;
}

const Fields = FormBinding.of<ClientFormValues>();

/**
 * The labels are functions, so each text is looked up on rendering. The order here is the order of
 * the checkboxes.
 */
const CHANNEL_LABELS: [keyof Channels, () => string][] = [
  ['email', () => __('By email')],
  ['sms', () => __('By text message')],
  ['whatsapp', () => __('By WhatsApp')],
];

interface ChannelChoiceProps {
  /**
   * This is the key of the form value that holds the group's channels. Joined with a channel it
   * makes the field's path, such as notifications.sms.
   */
  name: 'notifications' | 'marketingConsent';
  title: string;
  description: string;
}

/**
 * Renders one group of channel checkboxes. Both groups read the same offered channels and the same
 * account settings; only the form value they write to differs.
 */
function ChannelChoice({ name, title, description }: ChannelChoiceProps) {
  const { customer } = use(ClientFormContext);
  const offered = useSelector(providerAvailableChannelsSelectors.getAvailableChannels);
  // The account settings are found in two steps, from the client to their marketplace profile and
  // from there to its authId. A new client has no id, so the optional chaining passes undefined
  // along.
  const taken: Partial<Record<keyof Channels, boolean | null>> = useSelector((state: StoreState) =>
    customerAvailableChannelsSelectors.getCustomerAppointmentNotificationsSettings(
      state,
      customerV2Selectors.getCustomerMarketplaceProfile(state, customer?.id)?.authId,
    ),
  );
  // Both checks compare with false on purpose. An offered channel that is undefined, as before the
  // settings have loaded, still shows, and an account setting of null or undefined leaves its
  // checkbox usable. With offered.whatsapp false and taken.sms false, the group shows email, a
  // locked text message box and no WhatsApp.
  return (
    <fieldset className={tightColumn} aria-label={title}>
      <div>
        <Text font="body-s-semibold">{title}</Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {description}
        </Text>
      </div>
      {CHANNEL_LABELS.filter(([channel]) => offered?.[channel] !== false).map(([channel, label]) => (
        <Fields.SingleCheckboxField
          key={channel}
          name={`${name}.${channel}`}
          label={label()}
          disabled={taken[channel] === false}
          description={taken[channel] === false ? __('Disabled in the client’s online account') : undefined}
        />
      ))}
    </fieldset>
  );
}

/**
 * The notice only advises: the checkboxes below it carry no validation, so all of them can be
 * cleared here.
 */
export const NotificationFields = () => (
  <>
    <AppointmentProtectionBannerGate>
      <Callout
        description={__(
          'These notifications include your payment policy. Keep at least one enabled so clients can confirm and pay.',
        )}
      />
    </AppointmentProtectionBannerGate>
    <FormStructure.Row splitEqually>
      <ChannelChoice
        name="notifications"
        title={__('Appointment notifications')}
        description={__('Confirmations, reminders and changes')}
      />
      <ChannelChoice
        name="marketingConsent"
        title={__('Marketing')}
        description={__('Select only what the client has agreed to')}
      />
    </FormStructure.Row>
  </>
);
