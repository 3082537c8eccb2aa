/*
 * Sets how many referrals a client can be rewarded for within a period, or lifts the limit. The
 * stored value is either an object or null, while the form has a switch and two fields; `toValues`
 * leads from the first to the second and `save` back again. After a successful write the modal
 * closes.
 */
import { __ } from '#src/clients/texts.ts';
import { EARN_LIMIT_PERIOD, type EarnLimitPeriod, REWARD_USES_MAX } from '#src/clients/wire.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { loyaltyReferralsSetting, updateLoyaltyReferralsSetting } from './loyaltyProgram.graphql.ts';
import { writeProgram } from './loyaltyProgram.ts';
import { EARN_LIMIT_PERIOD_NAMES } from './periodWords.ts';

const Fields = FormBinding.of<Values>();

interface Values {
  /**
   * Not stored anywhere by itself: it is on exactly when there is a limit.
   */
  isLimited: boolean;
  /**
   * A string while it is edited, so the field can be empty for a moment; `save` turns it into a
   * number.
   */
  limit: string;
  period: EarnLimitPeriod;
}

interface ReferralLimitProps {
  /**
   * Null or `undefined` means that rewards aren't limited.
   */
  limit: { limit: number; period: EarnLimitPeriod } | null | undefined;
}

/**
 * A limit of 10 becomes `isLimited: true` and `limit: '10'` with its period. Null becomes
 * `isLimited: false`, '5' and 'THIRTY_DAYS'; those two are what people see first when they turn
 * the switch on.
 */
const toValues = (limit: ReferralLimitProps['limit']): Values => ({
  isLimited: Boolean(limit),
  limit: String(limit?.limit ?? 5),
  period: limit?.period ?? 'THIRTY_DAYS',
});

/**
 * Reads the setting anew and converts it like the initial values, so the form can set one beside
 * the other.
 */
async function readValues() {
  const { loyaltyReferralsSetting: setting } = await readOrThrow(loyaltyReferralsSetting, {});
  return toValues(setting?.referrerRewardsGrantingLimit);
}

function ReferralLimit({ limit: known, closeModal }: ReferralLimitProps & RoutedModalProps) {
  const { Select } = Fields;
  async function save({ isLimited, limit, period }: Values) {
    // Switched on with '5', this gives `{ limit: 5, period }`. Switched off, it is an explicit
    // null and not a missing field, so that the write says "no limit" whatever the two hidden
    // fields contain.
    const referrerRewardsGrantingLimit = isLimited ? { limit: Number(limit), period } : null;
    await withOutcome(
      writeProgram(updateLoyaltyReferralsSetting, { input: { referrerRewardsGrantingLimit } }),
      {
        done: __('Limit saved'),
      },
    );
    // Skipped if the write rejects, so the entered values stay on the screen.
    closeModal();
  }
  // The children are a function of the current values, because the number and the period appear
  // only while the switch is on. The number must be from 1 to `REWARD_USES_MAX`.
  return (
    <FormBinding<Values>
      initialValues={toValues(known)}
      stored={{ read: readValues, tables: ['loyaltySettings'] }}
      onSubmit={save}
    >
      {({ values }) => (
        <SettingsModalForm width="medium" title={__('Limit')} onClose={() => closeModal()}>
          <Fields.SwitchField name="isLimited" label={__('Limit rewards per client')} />
          {values.isLimited && (
            <>
              <Fields.AmountField
                name="limit"
                label={__('Number of friends')}
                precision={0}
                onlyPositive
                allowEmpty
                validate={[formValidators.required(), formValidators.range(1, REWARD_USES_MAX)]}
              />
              <Select name="period" label={__('Within')}>
                {EARN_LIMIT_PERIOD.map((period) => (
                  <Select.Option key={period} value={period}>
                    {EARN_LIMIT_PERIOD_NAMES[period]()}
                  </Select.Option>
                ))}
              </Select>
            </>
          )}
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

export const ReferralLimitModal = createModalRoute<ReferralLimitProps>(ReferralLimit, 'referral-limit');
