/*
 * Draws one section of the form being built as a sortable card, with its questions as a second
 * sortable list inside it. The section comes in as a prop, while menus and drags change it by
 * dispatching to the builder store, whose new state then comes back through the props. Editing the
 * section and adding a question are left to the parent through callbacks. The section's type
 * decides what is offered: a custom section can be duplicated and given new questions, and in
 * other sections a question can just be switched between required and optional, moved or deleted.
 */
import { __ } from '#src/clients/texts.ts';
import { CUSTOM_SECTION } from '#src/clients/wire.ts';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { SortableArea } from '#src/design-system/sortable/SortableArea.tsx';
import { DragHandle, SortableItem } from '#src/design-system/sortable/SortableItem.tsx';
import { tellPlace } from '#src/design-system/sortable/sortableTexts.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import {
  type BuilderQuestion,
  type BuilderSection,
  canMoveDown,
  canMoveUp,
  orderedQuestionsOf,
} from './builderState.ts';
import { useBuilder } from './consultationFormBuilderStore.tsx';
import { QUESTION_TYPE_LABELS } from './QuestionEditor.tsx';

const CARD = {
  border: '1px solid var(--color-border-neutral-faded)',
  background: 'background.base',
  padding: '100',
} as const;
const line = css({ display: 'flex', alignItems: 'center', gap: '100', paddingBlock: '50' });
const words = css({ flexGrow: 1, minWidth: '0' });
const questionList = css({
  borderBlockStart: '1px solid var(--color-border-neutral-faded)',
  marginBlockStart: '50',
  paddingBlockStart: '50',
});

/**
 * The menu's way to do what dragging does. A move that would leave the list is left out: with
 * three entries, index 0 gets just "Move down", index 2 just "Move up", and a lone entry gets
 * neither.
 */
function moves(name: string, index: number, total: number, moveTo: (newIndex: number) => void): MenuAction[] {
  const move = (label: string, newIndex: number) => ({
    label,
    onAction: () => {
      moveTo(newIndex);
      // Positions are told counting from one, indexes count from zero: moving the entry at index 2
      // up gives newIndex 1, told as position 2.
      tellPlace({ name, position: newIndex + 1, total });
    },
  });
  return [
    ...(canMoveUp(index) ? [move(__('Move up'), index - 1)] : []),
    ...(canMoveDown(index, total) ? [move(__('Move down'), index + 1)] : []),
  ];
}

const copyName = (name: string) => __('Copy of %{name}', { name });

interface SectionBlockProps {
  section: BuilderSection;
  onEdit: () => void;
  onAddQuestion: () => void;
}

export function SectionBlock({ section, onEdit, onAddQuestion }: SectionBlockProps) {
  const { store, dispatch } = useBuilder();
  const { id, name, description, questionPositions, questions } = section;
  const isCustom = section.type === CUSTOM_SECTION;
  // Nothing is dispatched until the dialog is confirmed, because the section's questions go with
  // it.
  const remove = () =>
    confirm({
      title: __('Delete %{name}?', { name }),
      content: __('Its questions will be deleted too.'),
      ctaLabel: __('Delete'),
      variant: 'destructive',
      onConfirm: () => dispatch({ type: 'DELETE_SECTION', payload: id }),
    });
  const duplicate = () =>
    dispatch({ type: 'DUPLICATE_SECTION', payload: { sectionId: id, newSectionName: copyName(name) } });
  // The place comes from the store's order, not from a prop. An id that isn't in sectionPositions
  // has index -1, for which moves returns nothing.
  const actions = [
    { label: __('Edit'), onAction: onEdit },
    ...(isCustom ? [{ label: __('Duplicate'), onAction: duplicate }] : []),
    ...moves(name, store.sectionPositions.indexOf(id), store.sectionPositions.length, (newIndex) =>
      dispatch({ type: 'CHANGE_SECTION_POSITION', payload: { id, newIndex } }),
    ),
    { label: __('Delete'), onAction: remove, isDestructive: true },
  ];

  return (
    <SortableItem as="section" id={id} aria-label={name} css={CARD}>
      <div className={line}>
        <DragHandle name={name} />
        <div className={words}>
          <Text as="h2" font="header-xs-semibold" overflow="break">
            <bdi>{name}</bdi>
          </Text>
          {description && (
            <Text font="body-xs-regular" color="neutralFaded" overflow="break">
              <bdi>{description}</bdi>
            </Text>
          )}
        </div>
        <ActionsMenu label={name} actions={actions} />
      </div>
      <SortableArea
        layout="list"
        ids={questionPositions}
        getLabel={(questionId) => questions[questionId]?.label ?? ''}
        onReorder={(newQuestionPositions) =>
          dispatch({ type: 'SET_QUESTIONS_POSITIONS', payload: { sectionId: id, newQuestionPositions } })
        }
      >
        <ul className={questionList}>
          {orderedQuestionsOf(section).map((question, index) => (
            <QuestionRow key={question.id} section={section} question={question} index={index} />
          ))}
        </ul>
      </SortableArea>
      {isCustom && (
        <Button variant="tertiary" icon={PlusIcon} iconPosition="left" onAction={onAddQuestion}>
          {__('Add a question')}
        </Button>
      )}
    </SortableItem>
  );
}

function QuestionRow({
  section,
  question,
  index,
}: {
  section: BuilderSection;
  question: BuilderQuestion;
  index: number;
}) {
  const { dispatch } = useBuilder();
  const { id, label, type, validations } = question;
  // Names the question for the reducer in the duplicate, move and delete payloads, since questions
  // are stored inside their section.
  const place = { sectionId: section.id, questionId: id };
  const { isRequired } = validations;
  // Questions of a custom section can be edited and copied. In any other section the requirement
  // is the one property this menu changes, and the reducer refuses to copy such a question as
  // well.
  const ownActions =
    section.type === CUSTOM_SECTION
      ? [
          { label: __('Edit'), onAction: () => dispatch({ type: 'FOCUS_QUESTION', payload: id }) },
          {
            label: __('Duplicate'),
            // No toFocusQuestion is sent, so the reducer closes the open question editor instead
            // of opening the copy.
            onAction: () =>
              dispatch({
                type: 'DUPLICATE_QUESTION',
                payload: { ...place, newQuestionName: copyName(label) },
              }),
          },
        ]
      : [
          {
            label: isRequired ? __('Make optional') : __('Make required'),
            // UPDATE_QUESTION replaces the whole question. Both spreads are needed: without them
            // the label, the answers and the other validation rules would be lost.
            onAction: () =>
              dispatch({
                type: 'UPDATE_QUESTION',
                payload: {
                  sectionId: section.id,
                  question: { ...question, validations: { ...validations, isRequired: !isRequired } },
                },
              }),
          },
        ];
  // The question's own actions come first and the destructive one last. A move sends no
  // toFocusQuestion either, so it also closes an open question editor.
  const actions = [
    ...ownActions,
    ...moves(label, index, section.questionPositions.length, (newIndex) =>
      dispatch({ type: 'CHANGE_QUESTION_POSITION', payload: { ...place, newIndex } }),
    ),
    {
      label: __('Delete'),
      onAction: () => dispatch({ type: 'DELETE_QUESTION', payload: place }),
      isDestructive: true,
    },
  ];
  // The small line under the label joins the question type and "Required". A type without a label,
  // or an optional question, gives an empty part that is filtered out, so no separator is left
  // hanging.
  return (
    <SortableItem as="li" id={id} className={line}>
      <DragHandle name={label} />
      <div className={words}>
        <Text font="body-s-medium" overflow="ellipsis" qaType="question-label">
          {label}
        </Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {[QUESTION_TYPE_LABELS[type]?.(), isRequired && __('Required')].filter(Boolean).join(DotCharacter)}
        </Text>
      </div>
      <ActionsMenu label={label} actions={actions} />
    </SortableItem>
  );
}
