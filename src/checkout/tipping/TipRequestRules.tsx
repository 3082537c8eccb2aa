/*
 * Shows one switch per location that decides whether tips are requested after checkout, in an
 * editor reached from the thank-you message's settings. The location list is loaded first, and
 * only then does the form mount and take its starting rows. On save, the switches are compared
 * with the last stored rows and the changed locations are written one by one. Failures come back
 * as names for the form error, while full success shows a toast and leaves the editor.
 */
import { useRef } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/checkout/texts.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { automatedMessageConfigurePath } from '#src/marketing/paths.ts';
import { Editor } from '#src/shared-ui/editor/Editor.tsx';
import { EditorFrame } from '#src/shared-ui/editor/EditorFrame.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { ActivatePaymentsTipBanner } from './ActivatePaymentsTipBanner.tsx';
import { useLacksPayments } from './tippingSwitches.tsx';
import { describePercentages } from './tipSettingsValues.ts';
import {
  type LocationRow,
  readLocationRows,
  saveLocationTips,
  TIPS_STORED,
  useLocationRows,
} from './tipSettingsWrites.ts';

const Fields = FormBinding.of<LocationRow[]>();

const stack = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });

/**
 * Shared by the editor's close control and by a successful save, so both lead back the same way.
 */
const close = () => navigateBack(automatedMessageConfigurePath('appointment-thank-you'), { strict: true });

/**
 * Saves the locations whose switch differs from the stored rows and returns the names of those
 * that failed; an empty array means success, also when nothing had changed. Only this one switch
 * is compared, yet the location's whole tipSettings are sent, because the write also detaches it
 * from the workspace defaults and it then needs values of its own.
 */
async function save(stored: readonly LocationRow[], rows: LocationRow[]) {
  const changed = rows.filter(
    ({ id, tipSettings }) =>
      tipSettings.enabledAfterCheckout !==
      stored.find((row) => row.id === id)?.tipSettings.enabledAfterCheckout,
  );
  // A location whose value differs gets its own settings.
  const outcomes = await Promise.allSettled(
    changed.map(({ id, tipSettings }) =>
      saveLocationTips(id, { ...tipSettings, isWorkspaceDefaults: 'false' }),
    ),
  );
  // Outcomes follow the order of changed, not of all rows, so the index is valid only against that
  // filtered list. The filter must come before the map for the same reason.
  return changed.filter((_, index) => outcomes[index]!.status === 'rejected').map(({ name }) => name);
}

function RulesForm() {
  const rowsNow = useLocationRows();
  // Holds the rows that the submit compares against. It keeps the first render's rows until read
  // replaces them, so a later render alone does not shift the baseline.
  const storedRows = useRef(rowsNow);
  const read = async () => (storedRows.current = await readLocationRows());
  const { pointOfSaleSettings } = usePermissions();
  // Two separate conditions disable the switches and the save button: lacking payments for this
  // option, and lacking the permission for sales settings. Each has its own notice, and both can
  // show together.
  const isLocked = useLacksPayments()('enabledAfterCheckout');
  // Reads the baseline at submit time through the ref, so it sees the rows from the latest read.
  // On failure it returns before the toast and the close, which keeps the editor open for another
  // try.
  async function submit(values: LocationRow[], { setErrors }: FormHelpers<LocationRow[]>) {
    const failed = await save(storedRows.current, values);
    if (failed.length)
      return setErrors({
        _error: __(
          'We couldn’t save the changes for %{names}. All other changes were saved. Please try again.',
          {
            names: failed.join(comma()),
          },
        ),
      });
    toastService.addSuccessToast(__('Tip settings updated'));
    close();
  }
  return (
    <FormBinding initialValues={rowsNow} stored={{ tables: TIPS_STORED.tables, read }} onSubmit={submit}>
      {({ values: rows }) => (
        <EditorFrame
          save={
            <FormSubmitButton size="l" isDisabled={isLocked || !pointOfSaleSettings}>
              {__('Save')}
            </FormSubmitButton>
          }
        >
          <FormBinding.Form className={stack}>
            <FormBinding.FormError />
            <Text color="neutralFaded">
              {__(
                'Choose which locations send the “Thank-you with tip request” message after a visit. The message itself also needs to be enabled.',
              )}
            </Text>
            {isLocked && <ActivatePaymentsTipBanner />}
            {!pointOfSaleSettings && (
              <Callout description={__('To change this, you need permission to manage sales settings.')} />
            )}
            {rows.map(({ id, name, tipSettings }, index) => (
              <Fields.SwitchField
                key={id}
                name={`${index}.tipSettings.enabledAfterCheckout`}
                label={name}
                description={describePercentages(tipSettings.percentageValues)}
                switchPosition="right"
                isDisabled={isLocked || !pointOfSaleSettings}
              />
            ))}
          </FormBinding.Form>
          <UnsavedFormPrompt />
        </EditorFrame>
      )}
    </FormBinding>
  );
}

/** At which locations the thank-you asks for a tip. */
export default function TipRequestRules() {
  // The form waits until loading has ended without an error, because its ref takes the baseline
  // from the rows at first render. Mounted earlier, it could start from rows that were not loaded
  // yet.
  const { loading, error, retry } = useLoadOnMount(() => readLocationList());
  return (
    <Editor title={__('Ask for tips')} onClose={close}>
      {loading || error ? <Editor.Waiting error={error} onRetry={retry} /> : <RulesForm />}
    </Editor>
  );
}
