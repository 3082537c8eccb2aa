/*
 * Draws the channel steps of an automated message: one for email, one for WhatsApp and text
 * messages. The steps hold no values themselves. Switches report through onChange and come back in
 * through values, while the strategy select is bound to the surrounding form by its name. Previews
 * and the email editor open as routed modals.
 */
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { __, html__ } from '#src/communication/texts.ts';
import { CHANNEL_AVAILABILITY, TEXT_MESSAGE_STRATEGY } from '#src/communication/wire.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { ChatFilledIcon } from '#src/design-icons/ChatFilledIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { ChannelCard } from './ChannelCard.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { EmailContentModal } from './EmailContentEditor.tsx';
import { FlowStep } from './FlowStep.tsx';
import { CHANNELS } from './messageTypes.ts';
import type { ChannelValues } from './notificationTypeRequests.ts';
import { openPreview } from './PreviewChannelModal.tsx';
import { useChannelUnitPrices, useFormatTextPrice } from './useChannelUnitPrices.ts';

const Fields = FormBinding.of<ChannelValues>();
const { Option } = Fields.Select;
/**
 * Only UNAVAILABLE hides a card. Any other availability shows it.
 */
const isThere = (availability: string) => availability !== CHANNEL_AVAILABILITY.UNAVAILABLE;
/**
 * Shared by the card's edit action and the button below it. The wrapper keeps arguments of the
 * click from reaching navigateTo.
 */
const editContent = () => EmailContentModal.navigateTo();

interface ChannelStepProps {
  type: AutomatedMessageType;
  values: ChannelValues;
  onChange: (field: keyof ChannelValues, isEnabled: boolean) => unknown;
}

/**
 * Unlike the cards of MessageStep, the email card is shown without asking for availability, and
 * its price text is fixed.
 */
export const EmailStep = ({ values, onChange }: ChannelStepProps) => (
  <FlowStep
    icon={MailIcon}
    title={__('Send an email')}
    description={__('Sent to clients who have an email address and want to hear from you.')}
  >
    <ChannelCard
      icon={CHANNELS.EMAIL.icon}
      title={CHANNELS.EMAIL.label()}
      description={__('Free of charge')}
      isEnabled={values.emailEnabled}
      onChange={(isEnabled) => onChange('emailEnabled', isEnabled)}
      onEdit={editContent}
      onPreview={() => openPreview('EMAIL')}
    />
    <div>
      <Button variant="secondary" icon={EditIcon} onAction={editContent}>
        {__('Edit email content')}
      </Button>
    </div>
  </FlowStep>
);

/** The link leads to the help pages, where the page's settings name any. */
function describeStrategy(strategy: string) {
  const address = HELP_CENTER_LINKS.TEXT_MESSAGES;
  // Without an address the <a> part renders as null, so "Learn more" disappears and the sentence
  // before it stays.
  const link = address ? linkTag(address) : { a: () => null };
  return strategy === TEXT_MESSAGE_STRATEGY.AND
    ? html__('Clients will get both a WhatsApp message and a text message. <a>Learn more</a>', null, link)
    : html__('Clients who don’t use WhatsApp will get a text message instead. <a>Learn more</a>', null, link);
}

export function MessageStep({ type, values, onChange }: ChannelStepProps) {
  const { sms, whatsapp, fetching } = useChannelUnitPrices(type.whatsappChannelPricing);
  const format = useFormatTextPrice();
  // A known price wins, even while fetching is still true. Without one, the card shows "…" during
  // the fetch and the hint to contact support after it. Prices are strings, so '0' is truthy and
  // is shown as a price.
  const priced = (unitPrice: string | null, describe: (price: string) => string) => {
    if (unitPrice) return describe(format(unitPrice));
    return fetching ? '…' : __('The price is unknown. Please contact support');
  };
  // The strategy select sits between the two cards and appears only while both channels are
  // switched on, since it settles how the two work together. Its condition looks at the form's
  // values, whereas the cards depend on the availability in the record. Switching one channel off
  // hides the select, but nothing here resets the strategy chosen before.
  return (
    <FlowStep
      isLast
      icon={ChatFilledIcon}
      title={__('Send a message')}
      description={__('Sent to clients who have a mobile number and want to hear from you.')}
    >
      {isThere(type.whatsappChannelAvailability) && (
        <ChannelCard
          icon={CHANNELS.WHATSAPP.icon}
          title={CHANNELS.WHATSAPP.label()}
          description={priced(whatsapp, (unitPrice) => __('%{unitPrice} per message', { unitPrice }))}
          isEnabled={values.whatsappEnabled}
          onChange={(isEnabled) => onChange('whatsappEnabled', isEnabled)}
          onPreview={() => openPreview('WHATSAPP')}
        />
      )}
      {values.whatsappEnabled && values.smsEnabled && (
        <Fields.Select
          name="textMessageStrategy"
          label={__('WhatsApp and text message')}
          helperText={describeStrategy(values.textMessageStrategy)}
        >
          <Option value={TEXT_MESSAGE_STRATEGY.OR}>{__('Or')}</Option>
          <Option value={TEXT_MESSAGE_STRATEGY.AND}>{__('And')}</Option>
        </Fields.Select>
      )}
      {isThere(type.smsChannelAvailability) && (
        <ChannelCard
          icon={CHANNELS.SMS.icon}
          title={CHANNELS.SMS.label()}
          description={priced(sms, (unitPrice) => __('%{unitPrice} per text', { unitPrice }))}
          isEnabled={values.smsEnabled}
          onChange={(isEnabled) => onChange('smsEnabled', isEnabled)}
          onPreview={() => openPreview('SMS')}
        />
      )}
    </FlowStep>
  );
}
