/*
 * Edits the settings of one predefined segment type, with previews of its audience size and rules.
 * The outer component waits for the saved settings and turns them into form values; the inner one
 * holds the edits. On each render the values are validated and converted to the shape that is
 * sent, and that one input feeds the previews, the save and the check for unsaved changes. Saving
 * reads the stored settings again and joins them with the edits before updating.
 */
import { type ReactNode, useState } from 'react';
import { __ } from '#src/clients/texts.ts';
import type { PredefinedSegmentType } from '#src/clients/wire.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useJoinWithStored } from '#src/shared-ui/clashes/useJoinWithStored.ts';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { focusFirstFormError, type SegmentFormProps, useLeaving } from './editorGuards.ts';
import { EditorBody, EditorFooter, EditorWaiting } from './editorParts.tsx';
import {
  hasSettingsErrors,
  readSettings,
  settingsToSend,
  type SettingsValues,
  validatePredefinedSegmentSettings,
} from './predefinedSettings.ts';
import { RulesPreview } from './RulesPreview.tsx';
import { updatePredefinedSegment } from './segmentDefinitions.ts';
import {
  PredefinedSegmentDefaultsQuery,
  PredefinedSegmentRulesPreviewQuery,
  PredefinedSegmentSizePreviewQuery,
} from './segments.graphql.ts';
import { SETTINGS_FORMS } from './settingsForms.tsx';
import { useSaving } from './useSaving.ts';

const TYPING_PAUSE = 300;

interface PredefinedSegmentEditorProps extends SegmentFormProps {
  name: string;
  type: PredefinedSegmentType;
  /** Shown below the settings. */
  children?: ReactNode;
}

export function PredefinedSegmentEditor(props: PredefinedSegmentEditorProps) {
  const saved = useNewestQuery(PredefinedSegmentDefaultsQuery, { predefinedType: props.type });
  // Settings mounts only once data is there, because it takes its starting values from the first
  // render.
  if (!saved.data) return <EditorWaiting title={props.name} questions={[saved]} />;
  return <Settings {...props} initial={readSettings(props.type, saved.data.settings)} />;
}

function Settings({
  name,
  type,
  initial: start,
  children,
  ...form
}: PredefinedSegmentEditorProps & { initial: SettingsValues }) {
  // State without a setter pins the settings the form opened with. The parent builds a new start
  // object on each render, and a newer answer must not shift the base for the join and for the
  // unsaved changes check.
  const [initial] = useState(start);
  const [values, setValues] = useState(initial);
  const { prompt, finish } = useLeaving(form);
  const { isSaving, save } = useSaving();

  const errors = validatePredefinedSegmentSettings(values, type);
  const input = { predefinedType: type, settings: settingsToSend(values, type) };
  // Undefined while a setting has an error. The rules preview is then hidden, and submit moves the
  // focus to the first error instead of saving.
  const previewed = hasSettingsErrors(errors) ? undefined : { input };
  const audience = useNewestQuery(PredefinedSegmentSizePreviewQuery, previewed, TYPING_PAUSE);
  const rules = useNewestQuery(PredefinedSegmentRulesPreviewQuery, previewed, TYPING_PAUSE).lastData?.preview
    .rules;

  const joinWithStored = useJoinWithStored<typeof input.settings>(() => ({ label: name }));
  async function write() {
    const { settings: newest } = await readOrThrow(PredefinedSegmentDefaultsQuery, { predefinedType: type });
    // The three sides go through settingsToSend, so they are compared in the same shape: before is
    // what the form opened with, mine is the current edit, and stored was read just now.
    const settings = await joinWithStored({
      before: settingsToSend(initial, type),
      mine: input.settings,
      stored: settingsToSend(readSettings(type, newest), type),
    });
    // Without a joined result nothing is sent, and false tells save that the write did not happen.
    if (!settings) return false;
    finish(await updatePredefinedSegment({ predefinedType: type, settings }));
    return true;
  }
  const submit = () => (previewed ? void save(write) : focusFirstFormError());

  const Form = SETTINGS_FORMS[type];
  return (
    <>
      <EditorBody
        title={name}
        description={__('Choose which clients belong to this segment. It updates automatically.')}
      >
        <Form values={values} errors={errors} onChange={(changes) => setValues({ ...values, ...changes })} />
        {previewed && rules && <RulesPreview rules={rules} />}
        {children}
      </EditorBody>
      <EditorFooter audience={audience} sizeField={form.sizeField}>
        <Button variant="secondary" onAction={form.closeModal}>
          {__('Cancel')}
        </Button>
        <Button isPending={isSaving} onAction={submit}>
          {__('Save')}
        </Button>
      </EditorFooter>
      <UnsavedChangesPrompt
        promptWhen={!deepEqual(settingsToSend(initial, type), input.settings)}
        {...prompt}
      />
    </>
  );
}
