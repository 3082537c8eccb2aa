/*
 * Draws the knowledge base: the questions with their answers, suggestions for further ones, and
 * the uploaded files with a zone to add more. The page reads everything at once and hands the
 * lists down, while the rows get their edit and delete actions through a context. Adding and
 * editing questions happens in a modal that is reached by navigation, with the question's id or a
 * marker for a new one in the address. Nothing here changes the lists after a save or a deletion;
 * they come anew from useKnowledgeBase.
 */
import { useMemo, useState } from 'react';
import { refusalByServer } from '#src/communication/data/fileRules.ts';
import { __ } from '#src/communication/texts.ts';
import { RECEPTIONIST_LIMITS } from '#src/communication/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { FileUploader } from '#src/design-system/file-uploader/FileUploader.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { FileTypePicture } from '#src/shared-ui/files/FileTypePicture.tsx';
import {
  addFile,
  deleteFile,
  deleteQuestion,
  isFileWelcome,
  type KnowledgeBaseFile,
  type KnowledgeQuestion,
  SUGGESTED_FAQ_QUESTIONS,
  useKnowledgeBase,
} from './knowledgeBase.ts';
import { KnowledgeBaseActionsContext, useKnowledgeBaseActions } from './KnowledgeBaseActionsContext.ts';
import { NEW_QUESTION, QuestionModal } from './QuestionModal.tsx';

/**
 * Outside the components because it needs nothing from them; the empty state and the page's add
 * button share it.
 */
const addQuestion = () => QuestionModal.navigateTo([NEW_QUESTION]);

const KnowledgeBaseEmptyState = () => (
  <EmptyState
    about="messages"
    pictureName={__('Empty knowledge base')}
    header={__('Your knowledge base is empty')}
    description={__('Add questions to get better answers for your clients')}
    action={{ text: __('Add'), onAction: addQuestion }}
  />
);

/** What many clients ask, as long as the salon hasn't answered it. */
function Suggestions({ questions }: { questions: readonly KnowledgeQuestion[] }) {
  // Compared letter by letter: a suggestion that was saved with a changed wording doesn't count as
  // asked and is still offered.
  const asked = new Set(questions.map(({ question }) => question));
  // Keeps the order of the full list, but not its positions, which is why the buttons below look
  // up their index again. If the first suggestion is already asked, "Do you accept walk-ins?" is
  // first here, yet its address must end in "new-1", since the modal counts in
  // SUGGESTED_FAQ_QUESTIONS.
  const open = SUGGESTED_FAQ_QUESTIONS.filter((question) => !asked.has(question));
  if (!open.length) return null;
  return (
    <Flex direction="vertical" gap="100">
      <Text font="body-s-medium">{__('Clients often ask')}</Text>
      <Flex gap="100" wrap="wrap">
        {open.map((question) => (
          <Button
            key={question}
            variant="secondary"
            size="s"
            shape="pill"
            onAction={() =>
              QuestionModal.navigateTo([`${NEW_QUESTION}-${SUGGESTED_FAQ_QUESTIONS.indexOf(question)}`])
            }
          >
            <bdi>{question}</bdi>
          </Button>
        ))}
      </Flex>
    </Flex>
  );
}

/**
 * Question and answer are the salon's own words in whatever language; bdi keeps the answer's
 * writing direction from disturbing the text around it.
 */
function QuestionRow({ question: { id, question, answer } }: { question: KnowledgeQuestion }) {
  const { editFaq, deleteFaq } = useKnowledgeBaseActions();
  return (
    <SettingsList.Item
      title={question}
      description={<bdi>{answer}</bdi>}
      onEdit={() => editFaq(id)}
      onDelete={() => deleteFaq(id)}
    />
  );
}

/**
 * There is no onEdit: a file can be deleted and added again, but not changed.
 */
function FileRow({ file: { id, fileName, fileType, uploadedAt } }: { file: KnowledgeBaseFile }) {
  // Not destructured, because deleteFile is also the name of the imported function that deletes
  // without asking. The one from the context asks for confirmation first.
  const actions = useKnowledgeBaseActions();
  return (
    <SettingsList.Item
      title={fileName}
      description={__('Added on %{date}', { date: formatDate(uploadedAt) })}
      prefix={<FileTypePicture fileType={fileType} />}
      onDelete={() => actions.deleteFile(id)}
    />
  );
}

/**
 * Keeps its own loading and error state, so an upload redraws the zone and not the whole page.
 */
function FileZone() {
  const [isLoading, setLoading] = useState(false);
  const [error, setError] = useState<string>();
  // Takes the first file of the list. An empty list ends here, before it touches an error that is
  // already shown.
  async function add([file]: File[]) {
    if (!file) return;
    // Checked again although the uploader gets the accepted types: accept says nothing about the
    // size. A refused file isn't sent at all.
    if (!isFileWelcome(file)) {
      // The limit is in bytes and 2 ** 20 bytes make one MB here, so a limit of 5242880 would read
      // as "5".
      setError(
        __('Choose a PDF, CSV or text file of up to %{size} MB.', {
          size: String(RECEPTIONIST_LIMITS.FILE_SIZE / 2 ** 20),
        }),
      );
      return;
    }
    // Clears the refusal of an earlier file, which would otherwise stay beside the new upload.
    setError(undefined);
    setLoading(true);
    try {
      await addFile(file);
      toastService.addSuccessToast(__('File added'));
    } catch (failure) {
      // Failures go to two places. If the server refused this very file, the reason is shown at
      // the uploader, where another can be chosen; anything else is reported and becomes a toast.
      const refusal = refusalByServer(failure, file);
      if (refusal) setError(refusal);
      else reportAndToastError(failure, __('The file couldn’t be added. Please try again.'));
    }
    // Reached after success and failure alike, as the catch above swallows the error.
    setLoading(false);
  }
  return (
    <FileUploader
      size="m"
      title={__('Add a file')}
      titleOnHover={__('Drop your file here')}
      description={__('Price lists, care instructions, house rules')}
      accept={RECEPTIONIST_LIMITS.FILE_TYPES.join()}
      isLoading={isLoading}
      error={error}
      onChange={(files) => void add(files)}
    />
  );
}

/** What DI Vezavoriz knows besides services, prices and free times. */
export default function KnowledgeBasePage() {
  const { data, error, retry } = useKnowledgeBase();
  // The empty list of dependencies is right as long as these functions use only module-level names
  // and their own arguments. The object then stays the same between renders, so the rows that read
  // the context aren't redrawn just because the page is. Anything added here that reads props or
  // state must be listed.
  const actions = useMemo(
    () => ({
      editFaq: (id: string) => QuestionModal.navigateTo([id]),
      deleteFaq: (id: string) =>
        void confirmDeletion({
          title: __('Delete this question?'),
          content: __('DI Vezavoriz will no longer answer this question.'),
          // Returns the promise of the deletion, so its result can be awaited before one of the
          // two messages is chosen.
          onDelete: () => deleteQuestion(id),
          done: __('Question deleted'),
          failed: __('The question couldn’t be deleted. Please try again.'),
        }),
      deleteFile: (id: string) =>
        void confirmDeletion({
          title: __('Delete this file?'),
          content: __('DI Vezavoriz will no longer know what’s in it.'),
          onDelete: () => deleteFile(id),
          done: __('File deleted'),
          failed: __('The file couldn’t be deleted. Please try again.'),
        }),
    }),
    [],
  );
  // Only a missing answer shows the error or the skeleton. Data that is already there stays on the
  // page even if a later read fails.
  if (!data)
    return error ? (
      <SettingsErrorPlaceholder onRetry={retry} />
    ) : (
      <SettingsPageSkeleton.Page variant="list" />
    );
  const { questions, files } = data;
  // The modal's route sits inside, with the questions already loaded, so an edit form can be
  // filled without another read. The add button appears only when there are questions, since the
  // empty state brings its own.
  return (
    <KnowledgeBaseActionsContext value={actions}>
      <SettingsSubpage
        title={__('Knowledge base')}
        description={__('What DI Vezavoriz should know besides your services, prices and availability.')}
        actions={questions.length > 0 && <SettingsSubpage.AddButton onAction={addQuestion} />}
      >
        {questions.length ? (
          <SettingsList label={__('Questions')}>
            {questions.map((question) => (
              <QuestionRow key={question.id} question={question} />
            ))}
          </SettingsList>
        ) : (
          <KnowledgeBaseEmptyState />
        )}
        <Suggestions questions={questions} />
        <SettingsSectionTitle title={__('Files')} />
        {files.length > 0 && (
          <SettingsList label={__('Files')}>
            {files.map((file) => (
              <FileRow key={file.id} file={file} />
            ))}
          </SettingsList>
        )}
        <FileZone />
        <QuestionModal.Route questions={questions} />
      </SettingsSubpage>
    </KnowledgeBaseActionsContext>
  );
}
