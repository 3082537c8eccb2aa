/*
 * Collects a segment's name and its optional badge. The details and errors belong to the parent:
 * each field reports its change through onChange and shows whatever comes back as props. Enter in
 * either text field submits the step.
 */
import { type KeyboardEvent, useEffect, useRef } from 'react';
import { getNamedColorOptions } from '#src/catalog/shared/resourceColors.ts';
import { __ } from '#src/clients/texts.ts';
import { ChoiceListSwatch } from '#src/design-system/choices/ChoiceListSwatch.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { EditorBody } from './editorParts.tsx';
import { SegmentBadge } from './SegmentBadge.tsx';
import { SEGMENT_BADGE_COLORS, segmentBadgeColor } from './segmentBadges.ts';
import type { DetailsErrors, SegmentDetails } from './segmentDetails.ts';

interface SegmentDetailsStepProps {
  details: SegmentDetails;
  errors: DetailsErrors;
  /**
   * Receives only the key that changed, such as { badgeEnabled: false }, so the parent must merge
   * it into the details. The badge's name and color can then survive switching the badge off and
   * on.
   */
  onChange: (changes: Partial<SegmentDetails>) => void;
  onSubmit: () => void;
}

export function SegmentDetailsStep({ details, errors, onChange, onSubmit }: SegmentDetailsStepProps) {
  const { name, badgeEnabled, badgeName, badgeColor } = details;
  const nameField = useRef<HTMLInputElement>(null);
  // Runs once after mounting, so typing can start at once and later renders don't pull the focus
  // back.
  useEffect(() => nameField.current?.focus(), []);
  // While text is being composed with an input method, Enter confirms the characters and must not
  // submit.
  const submitByKey = ({ key, nativeEvent }: KeyboardEvent) =>
    key === 'Enter' && !nativeEvent.isComposing && onSubmit();
  // The badge fields exist only while the switch is on. The sample badge uses the trimmed name, or
  // the words "Badge name" when it is blank, and is hidden from screen readers because it repeats
  // the fields above.
  return (
    <EditorBody title={__('Segment details')} description={__('Only your team sees these names.')}>
      <TextField
        ref={nameField}
        label={__('Segment name')}
        value={name}
        error={errors.nameError}
        onChange={({ target }) => onChange({ name: target.value })}
        onKeyDown={submitByKey}
      />
      <Switch
        label={__('Show a badge')}
        description={__('Appears on the profile of every client in this segment.')}
        isSelected={badgeEnabled}
        onChange={({ target }) => onChange({ badgeEnabled: target.checked })}
      />
      {badgeEnabled && (
        <>
          <TextField
            label={__('Badge name')}
            value={badgeName}
            error={errors.badgeNameError}
            onChange={({ target }) => onChange({ badgeName: target.value })}
            onKeyDown={submitByKey}
          />
          <ChoiceListSwatch
            label={__('Badge color')}
            colors={getNamedColorOptions().filter(({ value }) =>
              SEGMENT_BADGE_COLORS.some((color) => color === value),
            )}
            value={badgeColor}
            onChange={(color) => onChange({ badgeColor: segmentBadgeColor(color) })}
          />
          <div aria-hidden>
            <SegmentBadge name={badgeName.trim() || __('Badge name')} color={badgeColor} />
          </div>
        </>
      )}
    </EditorBody>
  );
}
