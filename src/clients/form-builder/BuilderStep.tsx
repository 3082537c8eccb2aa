/*
 * Lets a person arrange a form: tiles for new sections on one side, the ordered sections between
 * drop zones, and a preview if there is room. Local state says which section is being edited or is
 * about to get a question, while the question that is open for editing comes from the builder
 * store. The question dialogs change the form only by dispatching to that store, which then
 * renders the list and the preview anew.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { predefinedQuestionSelectors } from '#src/clients/forms/consultationFormSelectors.ts';
import type { PreviewedForm } from '#src/clients/forms/FormPreview.tsx';
import { __ } from '#src/clients/texts.ts';
import { CUSTOM_SECTION } from '#src/clients/wire.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { newQuestionTemplate, selectOrderedSections, selectUsedSectionTypes } from './builderState.ts';
import { useBuilder } from './consultationFormBuilderStore.tsx';
import { FormBeside } from './FormBeside.tsx';
import { QuestionEditor } from './QuestionEditor.tsx';
import { SectionBlock } from './SectionBlock.tsx';
import { DragAndDropProvider, DraggableTile, Dropzone, SmallDropzone } from './sectionDragging.tsx';
import { type EditedSection, SectionEditor } from './SectionEditor.tsx';

/**
 * The columns match the children of the grid: tiles, sections and, with `hasForm`, the preview.
 * `hasForm` and the rendering of `FormBeside` therefore have to follow the same flag.
 */
const layout = recipe({
  base: { display: 'grid', gap: '300', alignItems: 'start', gridTemplateColumns: '[minmax(0, 1fr)]' },
  variants: {
    hasForm: {
      true: { tablet: { gridTemplateColumns: '[200px minmax(0, 1fr) minmax(0, 360px)]' } },
      false: {
        tablet: { gridTemplateColumns: '[240px minmax(0, 680px)]', justifyContent: 'center', gap: '500' },
      },
    },
  },
});
const bar = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '100',
  tablet: { position: 'sticky', top: '200', marginBlockStart: '200' },
});

/** The sections that can be added, beside those that the form has. */
export function BuilderStep({ form }: { form: PreviewedForm }) {
  const { store, dispatch } = useBuilder();
  const predefined = useSelector(predefinedQuestionSelectors.getPredefinedSections);
  // Holds an existing section, or just the type of a new one. A dropped tile brings its position
  // along, while a tile that is used as a button has none.
  const [edited, setEdited] = useState<EditedSection>();
  // The section that gets a new question. The question is dispatched only when it is applied, so
  // cancelling leaves no trace in the store.
  const [growingId, setGrowingId] = useState<string>();
  const sections = selectOrderedSections(store);
  const usedTypes = selectUsedSectionTypes(store);
  const { focusedQuestionId = '' } = store;
  const hasRoom = useIsAboveBreakpoint('laptop');
  // `questions` is keyed by id, hence `in`. If no section holds the focused id, this is undefined
  // and the editor is not shown.
  const focusedIn = sections.find(({ questions }) => focusedQuestionId in questions);

  // The zone above a section carries that section's index and the last zone carries the length, so
  // two sections give the positions 0, 1 and 2. A predefined type can be used once, but custom
  // sections can be added again and again. An edited question gets its focused id back on
  // applying, so that the update stays with the same entry.
  return (
    <>
      <DragAndDropProvider onDropTile={(type, position) => setEdited({ type, position })}>
        <div className={layout({ hasForm: hasRoom })}>
          <div className={bar}>
            <Text as="h2" font="header-xs-semibold">
              {__('Add a section')}
            </Text>
            {[{ sectionType: CUSTOM_SECTION, name: __('Custom section') }, ...predefined].map((tile) => (
              <DraggableTile
                key={tile.sectionType}
                tile={tile}
                isDisabled={tile.sectionType !== CUSTOM_SECTION && usedTypes.includes(tile.sectionType)}
                onAction={() => setEdited({ type: tile.sectionType })}
              />
            ))}
          </div>
          <div>
            {sections.flatMap((section, position) => [
              <SmallDropzone key={`above-${section.id}`} position={position} />,
              <SectionBlock
                key={section.id}
                section={section}
                onEdit={() => setEdited(section)}
                onAddQuestion={() => setGrowingId(section.id)}
              />,
            ])}
            <Dropzone position={sections.length} />
          </div>
          {hasRoom && <FormBeside form={form} />}
        </div>
      </DragAndDropProvider>
      {edited && <SectionEditor edited={edited} onClose={() => setEdited(undefined)} />}
      {growingId && (
        <QuestionEditor
          question={newQuestionTemplate()}
          onApply={(question) =>
            dispatch({
              type: 'ADD_QUESTION',
              payload: { sectionId: growingId, question, toFocusQuestion: false },
            })
          }
          onClose={() => setGrowingId(undefined)}
        />
      )}
      {focusedIn && (
        <QuestionEditor
          question={focusedIn.questions[focusedQuestionId]!}
          onApply={(question) =>
            dispatch({
              type: 'UPDATE_QUESTION',
              payload: { sectionId: focusedIn.id, question: { ...question, id: focusedQuestionId } },
            })
          }
          onClose={() => dispatch({ type: 'RESET_FOCUSED_QUESTION' })}
        />
      )}
    </>
  );
}
