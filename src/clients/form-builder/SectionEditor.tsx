/*
 * Shows the dialog that adds a section or edits an existing one, and sends the result to the
 * builder store as a single action. The form's starting values come from the section itself or,
 * for a new one, from the ready-made section of the same type. Where ready-made questions are
 * offered, a checklist picks them and the ticked ones can be tried out before saving. On submit
 * the checklist is turned back into questions, joined with those the section already has, and the
 * dialog closes once the action is dispatched.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { predefinedQuestionSelectors } from '#src/clients/forms/consultationFormSelectors.ts';
import { __ } from '#src/clients/texts.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { type BuilderSection, type NewQuestion, orderedQuestionsOf } from './builderState.ts';
import { useBuilder } from './consultationFormBuilderStore.tsx';
import {
  chosenQuestions,
  predefinedQuestionChecklist,
  selectedPredefinedQuestions,
} from './predefinedQuestions.ts';
import { PredefinedQuestionsPreview } from './PredefinedQuestionsPreview.tsx';

const Fields = FormBinding.of<SectionValues>();

/** An existing section, or the type and position of a new one. */
export type EditedSection = BuilderSection | { type: string; position?: number };

interface SectionValues {
  name: string;
  description: string;
  /** Which of the ready-made questions the section has, by their keys. */
  checklist: Record<string, boolean>;
}

// Leaves the button in view that opened the questions.
const tried = css({ scrollMarginBlockStart: '[120px]' });
/**
 * Used as a ref, so React calls it with the element on mounting and with null on unmounting. It
 * must stay outside the component: a function made anew in each render would be called each time
 * and scroll the page again.
 */
const reveal = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'start' });

/**
 * Reads the checklist from the surrounding form, so it has to be rendered inside FormBinding.
 * Unticking everything hides the preview but leaves isOpen as it was, so the next tick shows it
 * again.
 */
function TickedQuestions({ offered }: { offered: readonly NewQuestion[] }) {
  const { checklist } = Fields.useFormContext().values;
  const [isOpen, setOpen] = useState(false);
  const ticked = selectedPredefinedQuestions(checklist, offered);
  // The preview's key is made of the ticked keys. Ticking "email" beside "name" changes it from
  // "name" to "name,email", and React then mounts a fresh preview without the state of the former
  // one.
  return (
    <>
      <div>
        <Button
          variant="secondary"
          icon={EyeIcon}
          iconPosition="left"
          aria-expanded={isOpen}
          isDisabled={!ticked.length}
          onAction={() => setOpen(!isOpen)}
        >
          {__('Try out the questions')}
        </Button>
      </div>
      {isOpen && ticked.length > 0 && (
        <div ref={reveal} className={tried}>
          <PredefinedQuestionsPreview
            key={ticked.map(({ predefinedQuestionKey }) => predefinedQuestionKey).join()}
            questions={ticked}
          />
        </div>
      )}
    </>
  );
}

export function SectionEditor({ edited, onClose }: { edited: EditedSection; onClose: () => void }) {
  const { dispatch } = useBuilder();
  // Having an id is what tells an existing section from the description of a new one. For a new
  // one both section and used are undefined.
  const section = 'id' in edited ? edited : undefined;
  const used = section && orderedQuestionsOf(section);
  // Stays undefined when no ready-made section has this type. Then apply asks for no ticked
  // question and passes the present ones on.
  const predefined = useSelector(predefinedQuestionSelectors.getPredefinedSections).find(
    ({ sectionType }) => sectionType === edited.type,
  );
  const offered = useSelector((state: StoreState) =>
    predefinedQuestionSelectors.getConsultationFormBuilderPredefinedQuestions(state, edited.type),
  );
  // The defaults replace undefined, not empty text, so a section whose description was cleared
  // doesn't get the ready-made one back.
  const { name = '', description = '' } = section ?? predefined ?? {};
  const initialValues: SectionValues = {
    name,
    description,
    checklist: predefinedQuestionChecklist(offered, used),
  };

  // The options are for the preview.
  const withOptions = (question: NewQuestion): NewQuestion =>
    question.id
      ? question
      : {
          ...question,
          answers:
            predefined?.predefinedQuestions.find(
              (item) => item.predefinedSectionItemKey === question.predefinedQuestionKey,
            )?.answers ?? [],
        };

  function apply({ checklist, ...texts }: SectionValues, { setErrors }: FormHelpers<SectionValues>) {
    // Questions already in the section carry an id and pass through withOptions untouched; newly
    // ticked ones get their answers there. Without a ready-made section, used must still be sent,
    // as UPDATE_SECTION would otherwise empty the section.
    const questions = predefined ? chosenQuestions(checklist, offered, used).map(withOptions) : used;
    // Returning here skips both the dispatch and onClose, so the dialog stays with the error and
    // the entered values.
    if (predefined && !questions?.length) return setErrors({ _error: __('Select at least one question') });
    const payload = { name: texts.name.trim(), description: texts.description.trim(), questions };
    // An update sends no type, and the reducer keeps the old one. For a new section an undefined
    // position means the end of the form.
    if ('id' in edited) dispatch({ type: 'UPDATE_SECTION', payload: { ...payload, id: edited.id } });
    else
      dispatch({
        type: 'ADD_SECTION',
        payload: { ...payload, sectionType: edited.type, position: edited.position },
      });
    onClose();
  }

  return (
    <FormBinding initialValues={initialValues} onSubmit={apply}>
      <FormDialog
        staysOpen
        asksBeforeClosing
        title={section ? __('Edit section') : __('Add a section')}
        onClose={onClose}
      >
        <Fields.TextField name="name" label={__('Section title')} validate={formValidators.required()} />
        <Fields.TextArea name="description" label={__('Description (optional)')} />
        {offered.length > 0 && (
          <Flex direction="vertical" as="fieldset" gap="200" aria-label={__('Questions')}>
            {offered.map(({ predefinedQuestionKey: key, label }) => (
              <Fields.SingleCheckboxField key={key} name={`checklist.${key}`} label={label} />
            ))}
          </Flex>
        )}
        {offered.length > 0 && <TickedQuestions offered={offered.map(withOptions)} />}
      </FormDialog>
    </FormBinding>
  );
}
