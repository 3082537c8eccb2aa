import { createContext, useMemo } from 'react';
import { __ } from '#src/marketing/texts.ts';
import { isBlankHtml } from '#src/shared-ui/rich-text/richText.ts';
import { type DealBlock, type EmailBlock, isPlainText, isTextBlock } from './emailDocument.ts';

export type ContentGenerationMode = 'generate' | 'enhance' | 'unsupported';

export const AI_CONTENT_TEXTS = {
  action: { generate: () => __('Generate with AI'), enhance: () => __('Enhance') },
  /** Shown one after the other. */
  progress: [() => __('AI analyzing'), () => __('Writing…')],
};

/** Writes new texts of a kind, or improves existing ones. Missing if no service does that. */
export const BlockWritingContext = createContext<
  ((kind: string, texts: readonly string[]) => Promise<readonly string[]>) | undefined
>(undefined);

export const DEAL_TEXTS = [
  'titleText',
  'bodyText',
  'buttonText',
  'footerText',
] as const satisfies readonly (keyof DealBlock)[];

export function modeOf(block: EmailBlock): ContentGenerationMode {
  if (isTextBlock(block) && !isPlainText(block)) return isBlankHtml(block.content) ? 'generate' : 'enhance';
  if (block.type !== 'deal') return 'unsupported';
  return DEAL_TEXTS.some((field) => block[field].trim()) ? 'enhance' : 'generate';
}

const hasText = (block: EmailBlock) =>
  isTextBlock(block)
    ? !isBlankHtml(block.content)
    : block.type === 'deal' && DEAL_TEXTS.every((field) => block[field].trim());

/** Whether a mail says anything that a text message could take up. */
export const useHasTextContent = (blocks: readonly EmailBlock[]) =>
  useMemo(() => blocks.some(hasText), [blocks]);
