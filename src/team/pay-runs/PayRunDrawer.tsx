/*
 * Shows one person's pay for one period in a drawer and lets a manager add corrections or mark
 * existing ones for deletion. The outer component checks the permission and reads the period from
 * the address, the next one loads the item, and the form around the view owns saving. The parts
 * inside read and change the values through the form context. Corrections for all kinds of pay sit
 * in that one form, so switching tabs keeps them and a single save sends them together.
 */
import { type ReactNode, use, useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { __ } from '#src/team/texts.ts';
import { COMPENSATION_TYPES, type CompensationType } from '#src/team/wire.ts';
import { AdjustmentFields, AdjustmentRow } from './AdjustmentFields.tsx';
import {
  amountTone,
  buildAdjustmentsPayload,
  calculateAdjustedTotal,
  collectDeletedAdjustmentIds,
  type PayrunAdjustmentValues,
  totalBeforeAdjustments,
} from './adjustments.ts';
import { isPaidOut, totalOf } from './payRunItems.ts';
import { PayRunLines } from './PayRunLines.tsx';
import { useLocationName } from './PayRunPerson.tsx';
import { type PayRunItemDetails, updatePayRunAdjustments, usePayRunItem } from './payRuns.ts';
import { formatPayrunPeriod, labelOfCompensationType } from './payWords.ts';

/**
 * Gives typed access to the form values. Its hook works only below the FormBinding that PayForm
 * renders.
 */
const Fields = FormBinding.of<PayrunAdjustmentValues>();

const NO_CORRECTION = { type: 'ADD', number: '' };
/**
 * The form starts empty even when the item already has corrections: those are drawn from the item
 * itself, and the form holds just new entries and marks for deletion. The three kinds share one
 * NO_CORRECTION object, so values must be replaced, not changed in place.
 */
const NOTHING_YET: PayrunAdjustmentValues = {
  WAGES: NO_CORRECTION,
  COMMISSIONS: NO_CORRECTION,
  TIPS: NO_CORRECTION,
  notes: { WAGES: '', COMMISSIONS: '', TIPS: '' },
  deletedAdjustments: {},
};

const panel = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });
const sumRow = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

interface PayRunDrawerProps {
  employeeId: string;
  locationId: string;
  compensationType?: string;
}

/** The details of a person's pay for a period, with manual corrections. */
export default function PayRunDrawer(props: PayRunDrawerProps) {
  const { managePayRuns } = usePermissions();
  const periodId = useAddressParam('payrun-period-id') ?? '';
  // Stands after the hooks, which have to run in the same order on every render, and before
  // OnePay, so that nothing is loaded without the permission. The status has the shape of a load
  // error, which lets the usual waiting view explain it.
  if (!managePayRuns) return <DrawerWaiting error={{ status: 403 }} />;
  // The key joins person, location and period. When one of them changes, the form is built anew,
  // so corrections typed for one person or period can't be saved to another.
  return (
    <OnePay key={`${props.employeeId} ${props.locationId} ${periodId}`} {...props} periodId={periodId} />
  );
}

function OnePay({
  employeeId,
  locationId,
  compensationType,
  periodId,
}: PayRunDrawerProps & { periodId: string }) {
  const { data, error, retry, reload } = usePayRunItem({ periodId, employeeId, locationId });
  // Only missing data leads to the waiting view. An error that arrives while data is present
  // doesn't replace the form, so typed corrections survive a failed reload.
  if (!data)
    return (
      <DrawerWaiting
        error={error}
        onRetry={retry}
        headers={{ gone: __('This team member’s pay couldn’t be found') }}
      />
    );
  return <PayForm item={data} opened={compensationType} onSaved={reload} />;
}

interface PayFormProps {
  item: PayRunItemDetails;
  opened: string | undefined;
  /**
   * Loads the item again. The save below calls it when the request fails; after a success the
   * drawer closes instead.
   */
  onSaved: () => unknown;
}

function PayForm({ item, opened, onSaved }: PayFormProps) {
  const { navigateBackToFirstDrawerInJourney: close } = use(DrawerContext);
  // A ref rather than state, because the new value must be readable immediately, before another
  // render.
  const isLeaving = useRef(false);
  const withKey = useIdempotencyKey<object>(() => false);
  const { employeeId, locationId, period } = item;

  async function save(values: PayrunAdjustmentValues, { setErrors }: FormHelpers<PayrunAdjustmentValues>) {
    // The same input goes to withKey and into the request, so the idempotency key belongs to
    // exactly these corrections. The period is identified by its start date.
    const input = {
      employeeId,
      locationId,
      periodId: period.startDate,
      adjustments: buildAdjustmentsPayload(values),
      deletedAdjustmentIds: collectDeletedAdjustmentIds(values.deletedAdjustments),
    };
    try {
      await withOutcome(
        withKey(input, (idempotencyKey) => updatePayRunAdjustments({ ...input, idempotencyKey })),
        { done: __('Adjustments saved') },
      );
    } catch (failure) {
      // A failure doesn't prove that nothing was stored, as the answer may have been lost on the
      // way, so the item is fetched afresh.
      void onSaved();
      // The message appears above the footer button through FormError. The text for being offline
      // takes precedence, and the general one is used when there is none.
      return setErrors({
        _error:
          offlineText(failure) ??
          __('The adjustments couldn’t be saved. Everything you typed is still here. Please try again.'),
      });
    }
    // Has to be set before close. The form still counts as dirty at this point, and the prompt
    // would otherwise ask about changes that were just saved.
    isLeaving.current = true;
    close();
  }

  return (
    <FormBinding initialValues={NOTHING_YET} onSubmit={save}>
      {({ dirty }) => (
        <Drawer isOpen onClose={close} aria-label={item.employeeName}>
          <PayView item={item} opened={opened} onClose={close} />
          <UnsavedChangesPrompt promptWhen={dirty} intentionalNavigationRef={isLeaving} />
        </Drawer>
      )}
    </FormBinding>
  );
}

/**
 * Accepts any text from the address or the tabs and returns a known kind. 'TIPS' gives 'TIPS',
 * while an unknown word or undefined gives 'WAGES'.
 */
const openKind = (word: string | undefined) => COMPENSATION_TYPES.find((type) => type === word) ?? 'WAGES';

function PayView({ item, opened, onClose }: Omit<PayFormProps, 'onSaved'> & { onClose: () => void }) {
  const { values } = Fields.useFormContext();
  const { money } = useBusinessFormats();
  const { period } = item;
  // The address decides which kind of pay is open, until the person chooses another.
  const [chosen, setChosen] = useState({ opened, kind: openKind(opened) });
  // Compares the address with the one the choice was made under, and resets the choice during
  // render so that the old tab isn't painted first. Opened with TIPS, a click on wages stores
  // opened TIPS and kind WAGES and stays. If the address then says COMMISSIONS, the two differ and
  // that kind opens. Storing the new address makes them equal again, which prevents an endless
  // loop.
  if (chosen.opened !== opened) setChosen({ opened, kind: openKind(opened) });
  // Once everything is paid out, the footer offers a button that just closes the drawer in place
  // of the one that saves.
  const isClosed = isPaidOut(item);
  // Covers every kind of pay, not just the open tab, and includes corrections that aren't saved
  // yet, so the footer follows the typing.
  const total = calculateAdjustedTotal({
    total: totalOf(item),
    adjustments: values,
    compensationTypes: COMPENSATION_TYPES,
  });
  return (
    <Drawer.View.Primary>
      <Drawer.HeaderFlow
        content={
          <Drawer.Title.Content
            title={item.employeeName}
            description={[
              useLocationName(item.locationId),
              formatPayrunPeriod(period.startDate, period.endDate),
            ]
              .filter(Boolean)
              .join(DotCharacter)}
          />
        }
        suffix={<Drawer.HeaderFlow.Close />}
      />
      <Drawer.Body isPadded css={{ paddingBlockStart: '100', tablet: { paddingBlockStart: '100' } }}>
        <FormBinding.Form className={panel}>
          <CompensationTypeTabs
            includedCompensationTypes={COMPENSATION_TYPES}
            selected={chosen.kind}
            onSelect={(kind) => setChosen({ opened, kind })}
          />
          <KindOfPay key={chosen.kind} item={item} kind={chosen.kind} />
        </FormBinding.Form>
      </Drawer.Body>
      <Drawer.Footer>
        <Flex direction="vertical" gap="150" grow={1}>
          <FormBinding.FormError />
          <SumRow label={__('Total')} isStrong amount={total} money={money} />
          {isClosed ? (
            <Button size="l" isFull onAction={onClose}>
              {__('Done')}
            </Button>
          ) : (
            <FormSubmitButton size="l" css={{ flexGrow: 1 }}>
              {__('Save')}
            </FormSubmitButton>
          )}
        </Flex>
      </Drawer.Footer>
    </Drawer.View.Primary>
  );
}

interface TabsProps {
  includedCompensationTypes: readonly CompensationType[];
  selected: CompensationType;
  onSelect: (type: CompensationType) => void;
}

/**
 * The tab bar draws no panel of its own, since KindOfPay shows the content below it. The key it
 * reports isn't typed as a kind of pay, so openKind turns it back into one.
 */
const CompensationTypeTabs = ({ includedCompensationTypes, selected, onSelect }: TabsProps) => (
  <TabRail
    aria-label={__('Types of pay')}
    variant="pill"
    renderPanel="none"
    selectedKey={selected}
    onSelectionChange={(type) => onSelect(openKind(String(type)))}
  >
    {includedCompensationTypes.map((type) => (
      <TabRail.Tab key={type} title={labelOfCompensationType(type)} />
    ))}
  </TabRail>
);

interface SumRowProps {
  label: ReactNode;
  /**
   * May be a number when it is the result of a calculation. It is turned into text for money,
   * which takes strings.
   */
  amount: string | number;
  money: (amount: string) => string;
  isStrong?: boolean;
}

const SumRow = ({ label, amount, money, isStrong }: SumRowProps) => (
  <div className={sumRow}>
    <Text font={isStrong ? 'body-m-semibold' : 'body-s-medium'}>{label}</Text>
    <Text font={isStrong ? 'body-m-semibold' : 'body-s-medium'} color={amountTone(amount)} tabularDigits>
      {money(String(amount))}
    </Text>
  </div>
);

function KindOfPay({ item, kind }: { item: PayRunItemDetails; kind: CompensationType }) {
  const { money } = useBusinessFormats();
  const { values, setFieldValue } = Fields.useFormContext();
  const pay = item.amounts.find(({ compensationType }) => compensationType === kind);
  // Without an amount for this kind the tab stays empty. The hooks stand above this line so that
  // they run either way.
  if (!pay) return null;
  // The form starts with no list for any kind, so a kind has none until its first correction is
  // marked.
  const deleted = values.deletedAdjustments[kind] ?? [];
  const isDeleted = (id: string) => deleted.some((one) => one.id === id);
  // Marks a correction for deletion or takes the mark away; nothing is deleted until the form is
  // saved. With a and b marked, toggling a leaves b, and toggling it again gives b, a. New objects
  // are built so that the marks of the other kinds are kept and the form sees a change. The amount
  // is stored beside the id, so the mark carries what is needed to adjust a total.
  const toggle = (adjustment: { id: string; amount: string }) =>
    void setFieldValue('deletedAdjustments', {
      ...values.deletedAdjustments,
      [kind]: isDeleted(adjustment.id)
        ? deleted.filter(({ id }) => id !== adjustment.id)
        : [...deleted, { id: adjustment.id, amount: adjustment.amount }],
    });
  // Paid status is judged per kind: paid wages lose their fields and their delete action, while
  // unpaid tips in the same drawer can still be corrected. A balance that was carried over gets
  // its own message, even if it also counts as paid, because no money was sent.
  return (
    <>
      {pay.isCarriedOver && (
        <Callout
          description={__('There was nothing to pay. The balance was carried over to the next pay period.')}
        />
      )}
      {pay.isPaid && !pay.isCarriedOver && (
        <Callout
          description={__(
            'This pay period has been paid. Any new earnings will be paid in the next pay run.',
          )}
        />
      )}
      <SumRow label={__('Before adjustments')} amount={totalBeforeAdjustments(pay)} money={money} />
      {pay.adjustments.map((adjustment) => (
        <AdjustmentRow
          key={adjustment.id}
          adjustment={adjustment}
          isDeleted={isDeleted(adjustment.id)}
          onToggle={pay.isPaid ? undefined : () => toggle(adjustment)}
        />
      ))}
      {!pay.isPaid && <AdjustmentFields kind={kind} />}
      <PayRunLines lines={pay.lines} kind={kind} />
    </>
  );
}
