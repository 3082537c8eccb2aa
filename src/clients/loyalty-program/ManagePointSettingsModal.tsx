/*
 * Lets people choose how long points last, in a modal with a single field. The points tab passes
 * in the loaded setting, and a skeleton takes the field's place until it arrives. Saving writes
 * the chosen period, reports the outcome and closes the modal.
 */
import { __ } from '#src/clients/texts.ts';
import {
  DEFAULT_POINTS_EXPIRY_PERIOD,
  POINTS_EXPIRY_PERIOD,
  type PointsExpiryPeriod,
} from '#src/clients/wire.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { loyalty_updatePointSettingsMutation, LoyaltyPointsOverview } from './loyaltyProgram.graphql.ts';
import { writeProgram } from './loyaltyProgram.ts';
import { POINTS_EXPIRY_PERIOD_NAMES } from './periodWords.ts';

const Fields = FormBinding.of<Values>();

/**
 * Start of the names for tests, such as `manage-point-settings-modal-skeleton`.
 */
const root = 'manage-point-settings-modal';

interface Values {
  expiryPointsPeriod: PointsExpiryPeriod;
}

interface PointSettingsProps {
  /** Missing while loading. */
  setting: { expiryPointsPeriod?: PointsExpiryPeriod | null } | null | undefined;
}

/**
 * A missing setting and a setting without a period both give the default. The points tab falls
 * back to the same constant, so its text and this form agree.
 */
const toValues = (setting: PointSettingsProps['setting']): Values => ({
  expiryPointsPeriod: setting?.expiryPointsPeriod ?? DEFAULT_POINTS_EXPIRY_PERIOD,
});

function ManagePointSettings({ setting, closeModal }: PointSettingsProps & RoutedModalProps) {
  const { Select } = Fields;
  // The value goes out as it is, because the form's only field has the same name as the one in the
  // mutation's input.
  async function save(input: Values) {
    await withOutcome(writeProgram(loyalty_updatePointSettingsMutation, { input }), {
      done: __('Points settings updated'),
      failed: __('Updating points settings failed'),
    });
    // Reached only if the awaited write succeeds. If it rejects, the modal stays open with the
    // choice still in it.
    closeModal();
  }
  // The key changes from 'false' to 'true' when the setting arrives. That mounts a new form, which
  // takes its initial values from the setting and not from the default used while loading. Later
  // updates of the setting leave the key at 'true', so they don't throw away a choice that hasn't
  // been saved yet.
  return (
    <FormBinding
      // The form starts with the loaded values.
      key={String(Boolean(setting))}
      initialValues={toValues(setting)}
      stored={{
        read: async () => toValues((await readOrThrow(LoyaltyPointsOverview, {})).loyaltyPointsSetting),
        tables: ['loyaltySettings'],
      }}
      onSubmit={save}
    >
      <SettingsModalForm width="medium" title={__('Points settings')} onClose={() => closeModal()}>
        {setting ? (
          <Select
            name="expiryPointsPeriod"
            label={__('Points expire after')}
            helperText={__('A shorter time only applies to points earned from now on.')}
            qaType={`${root}-expiry-points-period-field`}
          >
            {POINTS_EXPIRY_PERIOD.map((period) => (
              <Select.Option key={period} value={period}>
                {POINTS_EXPIRY_PERIOD_NAMES[period]()}
              </Select.Option>
            ))}
          </Select>
        ) : (
          <div data-qa={`${root}-skeleton`}>
            <Skeleton width={125} />
            <Skeleton height={46} />
          </div>
        )}
      </SettingsModalForm>
    </FormBinding>
  );
}
ManagePointSettings.displayName = 'Loyalty.Overview.Points.ManagePointSettingsModalUI';

/**
 * `PointsTab` mounts this route with its own query's setting and opens it with `navigateTo()`.
 */
export const ManagePointSettingsModal = createModalRoute<PointSettingsProps>(
  ManagePointSettings,
  'point-settings',
);
