/*
 * Has a block's texts written by the function from BlockWritingContext and tracks the progress in
 * the store under the block's id. A run goes from startGenerating through askForTexts to
 * applyGenerated, or to failGenerating and a toast if something throws. The new content of a text
 * block is then typed out by useHtmlStream, which ends with finishGenerating. Meanwhile the caller
 * gets a copy of the block with the partial text.
 */
import { use } from 'react';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { writingFailureText } from '#src/marketing/shared/writingFailure.ts';
import { htmlToMarkdown, markdownToHtml } from '#src/shared-ui/rich-text/markdown.ts';
import { BlockWritingContext, type ContentGenerationMode, DEAL_TEXTS, modeOf } from './blockWriting.ts';
import { emailBuilderActions, NOTHING_GENERATED } from './builderStore.ts';
import { EmailBuilderContext } from './EmailBuilderContext.ts';
import { type EmailBlock, isTextBlock } from './emailDocument.ts';
import { useAppDispatch, useAppState } from './EmailBuilderProvider.tsx';
import { useHtmlStream } from './useHtmlStream.ts';

const { contentGeneration: generation } = emailBuilderActions;

/**
 * Writes a block's texts automatically. Until that is done, show `displayBlock`. Call it only once for a block, because
 * each call types for itself.
 */
export function useBlockContentGeneration(block: EmailBlock) {
  const write = use(BlockWritingContext);
  const { personalizationVariables } = use(EmailBuilderContext);
  const dispatch = useAppDispatch();
  const { isGenerating, contentBeforeGeneration, contentToStream } =
    useAppState((state) => state.contentGeneration[block.id]) ?? NOTHING_GENERATED;
  const streamed = useHtmlStream(contentToStream, () => dispatch(generation.finishGenerating(block.id)));

  const mode: ContentGenerationMode = write ? modeOf(block) : 'unsupported';
  // The hooks all stand above this return, because React needs them in the same order on each
  // render.
  if (!write || mode === 'unsupported')
    return {
      displayBlock: block,
      isGenerating: false,
      isStreaming: false,
      contentGenerationMode: mode,
      generateBlockContent: undefined,
      undoGeneration: undefined,
    };

  async function askForTexts() {
    if (isTextBlock(block)) {
      const { all } = personalizationVariables;
      // The content goes out as Markdown and comes back as HTML. Both conversions get the same
      // variables.
      const [text = ''] = await write!(block.type, [htmlToMarkdown(block.content, all)]);
      const content = markdownToHtml(text, all);
      return { block: { content }, contentToStream: content };
    }
    if (block.type !== 'deal') return { block: {} };
    const texts = await write!(
      block.type,
      DEAL_TEXTS.map((field) => block[field]),
    );
    // Answers belong to fields by their position. If the list is too short, the remaining fields
    // keep their texts, but an empty answer replaces the old one.
    return {
      block: Object.fromEntries(DEAL_TEXTS.map((field, index) => [field, texts[index] ?? block[field]])),
    };
  }
  async function generateBlockContent() {
    dispatch(generation.startGenerating(block.id));
    try {
      // The texts are awaited before this dispatch, so a failed request changes no text and lands
      // in the catch.
      dispatch(generation.applyGenerated({ blockId: block.id, ...(await askForTexts()) }));
    } catch (error) {
      dispatch(generation.failGenerating(block.id));
      reportAndToastError(error, writingFailureText(error), {
        area: 'email-builder',
      });
    }
  }

  const isStreaming = contentToStream !== null;
  // Undoing has to wait until both the request and the typing are over, so it can't cut into a
  // run.
  const canUndo = contentBeforeGeneration !== null && !isGenerating && !isStreaming;
  return {
    displayBlock: streamed && isTextBlock(block) ? { ...block, content: streamed } : block,
    isGenerating,
    isStreaming,
    contentGenerationMode: mode,
    generateBlockContent,
    undoGeneration: canUndo ? () => dispatch(generation.undo(block.id)) : undefined,
  };
}
