/*
 * Lets one type of automated message be set up: when it goes out, its channels and, where the type
 * may have one, its deal. The page turns the route's type key into an id, reads that record, and
 * mounts the form once there is data. The form's values go to the steps for editing, and `flowOf`
 * condenses them into the draft that the previews, the modals and the save request share. Saving
 * keeps a fixed order: a question if it is needed, the request, closing the editor, then the offer
 * to enable the message.
 */
import { useState } from 'react';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { ServiceDelaysModal } from '#src/communication/service-delays/ServiceDelaysModal.ts';
import { __ } from '#src/communication/texts.ts';
import {
  CHANNEL_AVAILABILITY,
  type ClientNotificationType,
  mayHaveDeal,
  type MessageDeal,
  type TriggerSettings,
} from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { store } from '#src/core/store/store.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Timeline } from '#src/design-system/timeline/Timeline.tsx';
import { AUTOMATED_MESSAGES_PATHS } from '#src/marketing/paths.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { EditorFrame } from '#src/shared-ui/editor/EditorFrame.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { ChannelPreviews } from './ChannelPreviews.tsx';
import { EmailStep, MessageStep } from './channelSteps.tsx';
import { type AutomatedMessageType, ClientNotificationTypesV3 } from './ClientNotificationTypesV3.ts';
import { DealModal, DealStep } from './DealStep.tsx';
import { EmailContentModal } from './EmailContentEditor.tsx';
import { MESSAGE_TYPES, typeOfUrlKey } from './messageTypes.ts';
import {
  type ChannelValues,
  needsDisableConfirmation,
  saveNotificationTypeChannels,
} from './notificationTypeRequests.ts';
import {
  clientNotificationTypesSelectors,
  isPossibleToEnable,
  storedMessage,
} from './notificationTypeSelectors.ts';
import { PreviewChannelModal } from './PreviewChannelModal.tsx';
import { enable } from './typeActions.ts';
import { conflictsOf, triggerOf, TriggerStep } from './TriggerStep.tsx';

/**
 * `deal` stays null rather than absent when there is none, so the form has the key for any type;
 * `flowOf` leaves it out again for types that can't have a deal.
 */
type Values = ChannelValues & TriggerSettings & { deal: MessageDeal | null };

/**
 * Shared by the editor's own close, by a successful save and by the retry of an unknown type.
 */
const close = () => navigateBack(AUTOMATED_MESSAGES_PATHS.MARKETING_ROOT, { strict: true });

const stack = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
/** A question in the middle of saving: the form waits for the answer. */
function useQuestion() {
  // Holds the `resolve` of the promise that `save` is waiting on; undefined means that nothing is
  // being asked.
  const [answer, setAnswer] = useState<(isConfirmed: boolean) => void>();
  return {
    isAsking: answer !== undefined,
    // The extra arrow matters: React calls a function given to a state setter as an updater. With
    // a bare `resolve`, the promise would settle at once with the old state and the modal would
    // not open.
    ask: () => new Promise<boolean>((resolve) => setAnswer(() => resolve)),
    // Without a pending question this does nothing. A promise keeps its first answer, so a close
    // reported right after a confirm can't turn the yes into a no.
    settle(isConfirmed: boolean) {
      answer?.(isConfirmed);
      setAnswer(undefined);
    },
  };
}

/** What a type of message has besides its channels. */
const flowOf = (type: AutomatedMessageType, values: Values) => ({
  ...triggerOf(type, values),
  ...(mayHaveDeal(type.id) && { deal: values.deal }),
});

/**
 * Whatever else an availability may be, the form counts it as off.
 */
const isOn = (availability: string) => availability === CHANNEL_AVAILABILITY.ENABLED;

/**
 * Used for the initial values and, through `storedMessage`, for the stored ones, so both are
 * derived from a record in the same way.
 */
const toValues = (type: AutomatedMessageType): Values => ({
  emailEnabled: isOn(type.emailChannelAvailability),
  smsEnabled: isOn(type.smsChannelAvailability),
  whatsappEnabled: isOn(type.whatsappChannelAvailability),
  textMessageStrategy: type.textMessageStrategy,
  ...triggerOf(type),
  deal: type.deal ?? null,
});

/** Somebody who has just set up a message expects it to be on. */
function offerToEnable(id: ClientNotificationType) {
  // Looked up at the moment of the call, because the `type` that `save` closes over belongs to the
  // render in which saving began.
  const saved = clientNotificationTypesSelectors.getClientNotificationType(store.getState(), id);
  // No question if the store lacks the type or it can't be enabled. The promise isn't awaited, as
  // nothing here depends on the answer.
  if (saved && isPossibleToEnable(saved))
    void confirm({
      title: __('This message isn’t enabled yet'),
      content: __('Clients will start getting this message as soon as you enable it.'),
      ctaLabel: __('Enable'),
      cancelLabel: __('Not now'),
      // Enabling is a separate step from saving: declining leaves the saved settings as they are.
      onConfirm: () => enable(id),
    });
}

/**
 * `save` and the confirmation modal meet in `useQuestion`: `ask` suspends the submit, and the
 * modal's buttons resume it through `settle`.
 */
function MessageForm({ type }: { type: AutomatedMessageType }) {
  const { isAsking, ask, settle } = useQuestion();

  async function save(values: Values, { setErrors }: FormHelpers<Values>) {
    // `ask` runs only if the first test holds, so most saves go straight on. A no ends the submit
    // before any request, with the editor still open and the values untouched.
    if (needsDisableConfirmation(type, values) && !(await ask())) return;
    try {
      // Awaited inside the `try`, since a rejection would otherwise slip past the `catch` and the
      // editor would close on a failed save.
      await withOutcome(saveNotificationTypeChannels(type, values, flowOf(type, values)), {
        done: __('Message saved'),
      });
    } catch (error) {
      // Looked for first, because conflicts are more precise than the general message below, which
      // would hide what has to be changed.
      const conflicts = conflictsOf(error);
      if (conflicts) return setErrors(conflicts);
      // Set for the form as a whole under `_error`, with the offline wording if there is one and
      // the general wording otherwise.
      return setErrors({
        _error:
          offlineText(error) ??
          __('The message couldn’t be saved. Your changes are still here. Please try again.'),
      });
    }
    // Reached after success alone, as both ways through the `catch` return. The editor is left
    // before the question about enabling comes up.
    close();
    offerToEnable(type.id);
  }

  return (
    <FormBinding initialValues={toValues(type)} stored={storedMessage(type.id, toValues)} onSubmit={save}>
      {({ values, setFieldValue }) => {
        const step = { type, values, onChange: setFieldValue };
        // Computed anew at each render from the current values, so previews and modals work with a
        // trigger and deal that haven't been saved yet.
        const draft = flowOf(type, values);
        return (
          <EditorFrame
            save={<FormSubmitButton size="l">{__('Save')}</FormSubmitButton>}
            aside={<ChannelPreviews type={type} draft={draft} />}
          >
            <FormBinding.Form className={stack}>
              <FormBinding.FormError />
              <Timeline itemsAlignment="card" itemsStructure="badge">
                <TriggerStep type={type} />
                {mayHaveDeal(type.id) && (
                  <DealStep deal={values.deal} onRemove={() => setFieldValue('deal', null)} />
                )}
                <EmailStep {...step} />
                <MessageStep {...step} />
              </Timeline>
            </FormBinding.Form>
            <UnsavedFormPrompt />
            <DealModal.Route deal={values.deal} onEdit={(deal) => setFieldValue('deal', deal)} />
            {type.id === 'REMINDER_TO_REBOOK' && <ServiceDelaysModal.Route />}
            <PreviewChannelModal.Route type={type.id} draft={draft} />
            <EmailContentModal.Route type={type} flow={draft} />
            <ConfirmationModal
              isOpen={isAsking}
              qaType="automation-disable-confirmation-modal"
              title={__('Save without a channel?')}
              description={__('Every channel is disabled, so your clients won’t get this message anymore.')}
              confirmButtonText={__('Save anyway')}
              confirmButtonVariant="destructive"
              onConfirm={() => settle(true)}
              onClose={() => settle(false)}
            />
          </EditorFrame>
        );
      }}
    </FormBinding>
  );
}

function StoredMessage({ typeId }: { typeId: ClientNotificationType }) {
  const { data, error, retry } = useRecord(
    ClientNotificationTypesV3,
    typeId,
    clientNotificationsApi.readNotificationTypesV3ByType,
  );
  // The form derives its initial values from the record as it mounts, so it has to wait for data.
  // Once there is data, an error no longer replaces the form and the edits in it.
  if (!data) return <Editor.Waiting error={error} onRetry={retry} />;
  return <MessageForm type={data} />;
}

/**
 * An unknown type key gets a general title and the `GONE` state. Its retry leaves the page, since
 * asking again for the same key would change nothing.
 */
export default function ConfigureMessagePage() {
  const typeId = typeOfUrlKey(useRouteParams().type);
  const words = typeId && MESSAGE_TYPES[typeId];
  // The campaign wording wins over the plain name where a type has one. Both are functions, so the
  // text is looked up at render.
  const title = words ? (words.campaign ?? words.name)() : __('Automated message');
  return (
    <Editor title={title} onClose={close}>
      {typeId ? <StoredMessage typeId={typeId} /> : <Editor.Waiting error={GONE} onRetry={close} />}
    </Editor>
  );
}
