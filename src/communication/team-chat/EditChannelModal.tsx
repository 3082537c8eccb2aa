/*
 * Shows a form for a channel's name and description in a routed modal and writes the result back
 * to the channel. The channel's current values fill the form, FormBinding collects the edits, and
 * save checks the name before it updates the channel. After a successful update the person gets a
 * toast and the modal closes. A refused name becomes an error on its field and a thrown error is
 * reported, and in both cases the form stays open with what was typed.
 */
import { useChannelValue } from '#src/communication/team-chat-data/channelValues.ts';
import { reportTeamChatError } from '#src/communication/team-chat-data/reportTeamChatError.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { ChannelFields, type ChannelWords, refusalOfName } from './ChannelForm.tsx';
import { useTeamChannelPermissions } from './useTeamChannelPermissions.ts';

const fields = css({ display: 'flex', flexDirection: 'column', gap: '300', paddingBlockStart: '100' });

function EditChannel({ channel, closeModal }: RoutedModalProps & { channel: TeamChannel }) {
  // A missing name or description becomes '', so both fields start as strings.
  const { name = '', description = '' } = useChannelValue(channel, ({ data }) => data);
  const { canEditChannel } = useTeamChannelPermissions(channel.type);
  // This has to stay below the hooks, because React needs the same hooks on each render. Opening
  // the route without the permission draws nothing.
  if (!canEditChannel) return null;

  async function save(words: ChannelWords, { setFieldError }: FormHelpers<ChannelWords>) {
    try {
      // A colleague may have renamed the channel since the form was drawn.
      const refusal = await refusalOfName(words.name, channel.data.name);
      // A refusal is the text to show at the field. Nothing has been written to the channel yet,
      // and returning here keeps the modal open for another name.
      if (refusal) {
        setFieldError('name', refusal);
        return;
      }
      // Awaited, so that a rejected update jumps to the catch and skips both the toast and the
      // closing.
      await channel.update(words);
      toastService.addSuccessToast(__('Channel updated'));
      closeModal();
    } catch (error) {
      reportTeamChatError(error, __('The channel couldn’t be updated. Please try again.'));
    }
  }
  return (
    <FormBinding<ChannelWords>
      initialValues={{ name, description }}
      stored={{
        // Gives the stored values in the same shape as initialValues, with the same fallback to
        // '', so a missing description looks alike in both.
        async read() {
          const { data } = await channel.watch();
          return { name: data.name ?? '', description: data.description ?? '' };
        },
        tables: ['teamMessages'],
      }}
      validate={(words) => (words.name.trim() ? undefined : { name: __('Give the channel a name.') })}
      onSubmit={save}
    >
      <Modal isOpen title={__('Edit channel')} onClose={() => closeModal()}>
        <Modal.Header />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form className={fields}>
              <ChannelFields ownName={name} qaPrefix="edit-channel" />
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer align="end">
          <Button variant="secondary" qaType="edit-channel-close-button" onAction={() => closeModal()}>
            {__('Close')}
          </Button>
          <FormSubmitButton qaType="edit-channel-save-button">{__('Save')}</FormSubmitButton>
        </Modal.Footer>
        <UnsavedFormPrompt />
      </Modal>
    </FormBinding>
  );
}

export const EditChannelModal = createModalRoute<{ channel: TeamChannel }>(EditChannel, 'edit-channel');
