/*
 * Shows a form that adds loyalty points to the opened client or deducts them, with a live preview
 * of the new balance. One check, amountProblem, both blocks a submit and decides whether the
 * preview can be computed. A valid submit goes through an idempotency key wrapper to the
 * adjustPoints mutation. After that the balance it was based on is frozen in state, and then the
 * modal is closed.
 */
import { useState } from 'react';
import { notifyClientUpdated } from '#src/clients/data/customerContext.ts';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { fieldColumn } from '#src/clients/shared/clientLayout.ts';
import { __ } from '#src/clients/texts.ts';
import { LOYALTY_POINTS_ADJUSTMENT_MAX } from '#src/clients/wire.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import {
  ADJUST_MODE_LABELS,
  ADJUST_POINTS_TEST_IDS as IDS,
  ADJUSTMENT_TYPES,
  LOYALTY_ADJUST_MODE,
  type LoyaltyAdjustMode,
} from './loyaltyConstants.ts';
import { LoyaltyModalLayout } from './LoyaltyModalLayout.tsx';
import { adjustPoints, type PointsAdjustment, readPoints } from './loyaltyWrites.ts';

const Fields = FormBinding.of<Values>();

/**
 * The amount stays as typed, because its spelling has to be checked before it becomes a number.
 * The email address also keeps its text while the checkbox is off; save then sends null in its
 * place.
 */
interface Values {
  mode: LoyaltyAdjustMode;
  amount: string;
  sendNotifications: boolean;
  notificationEmail: string;
}

/**
 * Gives the message for an unusable amount, or undefined. With a balance of 0 a deduction has a
 * limit of 0, so whatever passes the pattern is still refused.
 */
function amountProblem({ mode, amount }: Values, points: number) {
  // A deduction is also limited by the balance, so that it can't take the client below zero. An
  // addition has just the fixed maximum.
  const most =
    mode === 'DEDUCT' ? Math.min(points, LOYALTY_POINTS_ADJUSTMENT_MAX) : LOYALTY_POINTS_ADJUSTMENT_MAX;
  // Not by its value: "1.000" would be one point to us and a thousand to a German.
  if (!/^\s*0*[1-9]\d*\s*$/.test(amount)) return __('Enter a whole number of points');
  // The pattern has passed by now, so Number gives a positive whole number: " 007 " becomes 7. A
  // string of digits too long to be exact is still far above the limit and is refused here.
  return Number(amount) > most ? __('Enter at most %{points}', { points: formatNumber(most) }) : undefined;
}

/**
 * Call it just for an amount that amountProblem accepts, as other text may turn into NaN. With 120
 * points, deducting 50 gives 120 + 50 * -1 = 70.
 */
const balanceAfter = ({ mode, amount }: Values, points: number) =>
  points + Number(amount) * (mode === 'DEDUCT' ? -1 : 1);

export function AdjustPointsForm({ points: current, onClose }: { points: number; onClose: () => void }) {
  const { client } = useOpenedClient();
  // While the form is closing, the numbers stay as they were when it was sent.
  const [pointsWhenSaved, setPointsWhenSaved] = useState<number>();
  // Until a save succeeds, this follows the prop, so the limit and the preview keep up with a
  // balance that changes elsewhere. Without the frozen value, adding 20 to 100 could show 140
  // during closing, once the prop has become 120.
  const points = pointsWhenSaved ?? current;
  const withKey = useIdempotencyKey<PointsAdjustment>(async () => {
    // Compares the balance on the server with the one this form works from. A client whose summary
    // is missing gives undefined, which counts as moved too.
    const hasMoved = (await readPoints(client.id)) !== points;
    if (hasMoved) notifyClientUpdated(client.id);
    return hasMoved;
  });

  async function save({ mode, amount, sendNotifications, notificationEmail }: Values) {
    const adjustment = {
      customerId: client.id,
      adjustmentType: ADJUSTMENT_TYPES[mode],
      amount: Number(amount),
      notificationEmail: sendNotifications ? notificationEmail.trim() : null,
    };
    // After a successful save the form can still be on screen for a moment. A second submit in
    // that time ends here instead of adjusting the points again.
    if (pointsWhenSaved !== undefined) return;
    // If this rejects, the lines below don't run: the balance isn't frozen, and the form stays
    // open with its input for another try.
    await withOutcome(
      withKey(adjustment, (key) => adjustPoints(adjustment, key)),
      { done: __('Points adjusted') },
    );
    setPointsWhenSaved(points);
    onClose();
  }

  return (
    <FormBinding<Values>
      initialValues={{
        mode: LOYALTY_ADJUST_MODE.ADD,
        amount: '',
        sendNotifications: false,
        notificationEmail: client.confirmedEmail ?? '',
      }}
      validate={(values) => {
        // Uses the same balance as the preview, so the two can't disagree. The email is left to
        // the validators of its own field, which is there just while the checkbox is ticked.
        const amount = amountProblem(values, points);
        return amount ? { amount } : {};
      }}
      onSubmit={save}
    >
      {({ values, setFieldValue }) => (
        <LoyaltyModalLayout
          title={__('Adjust points')}
          qaType={IDS.root}
          onClose={onClose}
          body={
            <FormBinding.Form className={fieldColumn} data-qa={IDS.content}>
              <FormBinding.FormError />
              <SegmentedControl aria-label={__('Adjust points')} fixedWidth="100%" itemsDistribution="evenly">
                {Object.values(LOYALTY_ADJUST_MODE).map((mode) => (
                  <SegmentedControl.Item
                    key={mode}
                    label={ADJUST_MODE_LABELS[mode]()}
                    qaType={IDS.adjustModeButton(mode)}
                    isSelected={values.mode === mode}
                    onAction={() => void setFieldValue('mode', mode)}
                  />
                ))}
              </SegmentedControl>
              <Fields.TextField
                name="amount"
                label={__('Points')}
                inputMode="numeric"
                autoComplete="off"
                qaType={IDS.amountField}
              />
              <Fields.SingleCheckboxField
                name="sendNotifications"
                label={__('Notify the client by email')}
                qaType={IDS.sendNotificationsField}
              />
              {values.sendNotifications && (
                <Fields.EmailField
                  name="notificationEmail"
                  label={__('Email')}
                  qaType={IDS.notificationEmailField}
                  validate={[formValidators.required(), formValidators.email]}
                />
              )}
            </FormBinding.Form>
          }
          footer={
            <>
              <div aria-live="polite">
                <Text font="body-xs-regular" color="neutralFaded">
                  {__('New balance')}
                </Text>
                <Text font="header-s-semibold" qaType={IDS.nextAmount}>
                  {formatNumber(amountProblem(values, points) ? points : balanceAfter(values, points))}
                </Text>
              </div>
              <FormSubmitButton qaType={IDS.submitButton}>{__('Save')}</FormSubmitButton>
            </>
          }
        />
      )}
    </FormBinding>
  );
}
