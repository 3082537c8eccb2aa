/*
 * Renders a list of reasons as radio buttons, with a text area under the selected reason if it
 * asks for a note. The caller holds the selected id, while the note is a field of the surrounding
 * form. So this must be rendered inside a form binding.
 */
import { Fragment, type ReactNode } from 'react';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const Fields = FormBinding.of<Record<string, string>>();

export interface Reason {
  /**
   * Serves as key, radio value and part of the `qaType`, so it must be unique in the list.
   */
  id: string;
  label: string;
  /**
   * The note's field exists only while this reason is selected.
   */
  hasNote?: boolean;
  notePlaceholder?: string;
}

interface ReasonSelectionProps {
  reasons: readonly Reason[];
  value?: string | null;
  onChange: (id: string) => void;
  /**
   * Names the radio group; the note has its own name in `noteFieldName`.
   */
  name: string;
  /** The form field for the note. */
  noteFieldName: string;
  noteMaxLength?: number;
  /** For screen readers. */
  label: string;
  error?: ReactNode;
  qaType?: string;
}

export const ReasonSelection = ({
  reasons,
  noteFieldName,
  noteMaxLength,
  qaType = 'reason-selection',
  ...group
}: ReasonSelectionProps) => (
  <ChoiceListRadio {...group} isLabelHidden>
    {reasons.map(({ id, label, hasNote, notePlaceholder }) => (
      <Fragment key={id}>
        <ChoiceListRadio.Item id={id} value={id} label={label} qaType={`${qaType}-radio-${id}`} />
        {hasNote && id === group.value && (
          // Otherwise the group would handle the arrow keys, which should move the caret.
          <div
            role="presentation"
            onKeyDown={(event) => event.key.startsWith('Arrow') && event.stopPropagation()}
          >
            <Fields.TextArea
              name={noteFieldName}
              label={notePlaceholder}
              isLabelHidden
              placeholder={notePlaceholder}
              maxLength={noteMaxLength}
              qaType={`${qaType}-note-field`}
            />
          </div>
        )}
      </Fragment>
    ))}
  </ChoiceListRadio>
);
