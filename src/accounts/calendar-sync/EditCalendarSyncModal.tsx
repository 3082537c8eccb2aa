/*
 * Edits the one calendar sync named in the route: its name and one further setting that depends on
 * its kind. The editable values are derived from the stored setting, both for the first render and
 * after a refresh, and they largely decide which fields appear. Saving closes the modal if it
 * succeeds, and otherwise puts an error on the form and leaves the modal open.
 */
import { useEffect } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { SYNC_DIRECTIONS } from '#src/accounts/calendar-sync/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  changeCalendarSyncSetting,
  refreshCalendarSyncSettings,
  type SettingChanges,
} from './calendarSyncService.ts';
import { type CalendarSyncSetting, isCustomExport } from './CalendarSyncSetting.ts';
import { calendarSyncSettingsStore, useCalendarSyncSettingsStore } from './calendarSyncSettingsStore.ts';
import { FeedAddress } from './FeedAddress.tsx';
import { ClientNamesField, DirectionField, ExternalUrlField } from './syncFields.tsx';

const Fields = FormBinding.of<SettingChanges>();

/** Besides its name, each kind of sync has one setting that can be changed. */
function changeable(setting: CalendarSyncSetting): SettingChanges {
  // Text fields work with strings, so a null name starts out empty.
  const name = setting.name ?? '';
  if (setting.type === 'google') return { name, syncDirection: setting.syncDirection };
  if (isCustomExport(setting)) return { name, showsClientNames: setting.showsClientNames ?? false };
  // What remains is neither Google nor a custom export. Its url is edited under the name
  // externalUrl.
  return { name, externalUrl: setting.url ?? '' };
}

function EditCalendarSync({ providerId, match, closeModal }: RoutedModalProps & { providerId: string }) {
  const setting = useCalendarSyncSettingsStore(({ settings }) =>
    settings.find(({ id }) => id === match.params.settingId),
  );
  // Closing changes state elsewhere, so it waits for an effect and doesn't happen during
  // rendering. This also covers a setting that leaves the store while the modal is open.
  useEffect(() => {
    if (!setting) closeModal({ redirect: true });
  }, [setting, closeModal]);
  if (!setting) return null;

  const values = changeable(setting);
  const read = async () => {
    await refreshCalendarSyncSettings(providerId);
    // Taken straight from the store, because the setting in this closure dates from before the
    // refresh. If the refreshed list no longer has it, the older one is used.
    const { settings } = calendarSyncSettingsStore.getState();
    return changeable(settings.find(({ id }) => id === setting.id) ?? setting);
  };
  const save = async (changes: SettingChanges, { setErrors }: FormHelpers<SettingChanges>) => {
    try {
      // Only a text for success is given here, as the catch block below puts the failure on the
      // form.
      await withOutcome(changeCalendarSyncSetting(providerId, setting.id, changes), {
        done: __('Calendar sync saved'),
      });
      closeModal();
    } catch (error) {
      // A refusal with status 403 gets its own message, since trying again wouldn't help there.
      const isForbidden = (error as { status?: number }).status === 403;
      setErrors({
        _error: isForbidden
          ? __('You need permission to block time.')
          : __('The sync couldn’t be saved. Please try again.'),
      });
    }
  };
  return (
    <FormBinding initialValues={values} stored={{ read, tables: ['calendarSyncs'] }} onSubmit={save}>
      <FormDialog
        guardsChanges
        submitLabel={__('Save')}
        title={__('Edit calendar sync')}
        onClose={closeModal}
      >
        <Fields.TextField
          name="name"
          label={__('Name')}
          validate={[formValidators.required(), formValidators.maxLength(100)]}
        />
        {'syncDirection' in values && (
          <DirectionField<SettingChanges> name="syncDirection" directions={SYNC_DIRECTIONS} />
        )}
        {'externalUrl' in values && <ExternalUrlField />}
        {isCustomExport(setting) && (
          <>
            {setting.url && <FeedAddress label={__('Calendar address')} address={setting.url} />}
            <ClientNamesField />
          </>
        )}
      </FormDialog>
    </FormBinding>
  );
}

/**
 * The last argument names the route parameter that the component reads from match.params. The rows
 * fill it with the setting's id.
 */
export const EditCalendarSyncModal = createModalRoute(EditCalendarSync, 'edit-sync', 'settingId');
