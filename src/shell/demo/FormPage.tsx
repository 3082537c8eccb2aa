/*
 * Shows an editable field and switches UnsavedChangesPrompt on while its text differs from a fixed
 * saved value. The link back to the desk is a way to leave and so to meet the prompt.
 */
import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { UnsavedChangesPrompt } from '#src/shared-ui/unsaved-changes/UnsavedChangesPrompt.tsx';
import { field, page, row } from './demoLook.ts';
import { DEMO_PATH } from './demoPaths.ts';

/**
 * Both the starting value and the text to compare with, so typing the original hours back turns
 * the prompt off.
 */
const SAVED = '9:00 to 18:00';

/** Asks before people leave it with typed text. */
export default function FormPage() {
  const [hours, setHours] = useState(SAVED);
  return (
    <div className={page}>
      <TitleBlock title="Opening hours" />
      <TextField
        label="Monday"
        className={field}
        value={hours}
        onChange={(event) => setHours(event.target.value)}
      />
      <div className={row}>
        <Button variant="secondary" linkTo={DEMO_PATH}>
          Back to the desk
        </Button>
      </div>
      <UnsavedChangesPrompt promptWhen={hours !== SAVED} />
    </div>
  );
}
