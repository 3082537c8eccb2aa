// The server reads this file, too, so it imports nothing that needs a browser.
import {
  type TextVariable,
  type TextVariableSet,
  variableToken,
} from '#src/shared-ui/rich-text/textVariables.ts';
import { unescapeHtml } from '#src/shared-ui/rich-text/escapeHtml.ts';
import { cleanRichText } from './cleanRichText.ts';
import { type EmailBlock, isPlainText } from './emailDocument.ts';

const wordsOf = (html: string) =>
  unescapeHtml(html.replaceAll(/<(?:br|\/p|\/li)>/g, ' ').replaceAll(/<[^>]*>/g, ''))
    .replaceAll(/\s+/g, ' ')
    .trim();

/** The readable text of a mail, one line for each block. Variables stand between hyphens. */
export const blocksToPlainText =
  ({ getByName }: Pick<TextVariableSet<Pick<TextVariable, 'name' | 'isAvailable'>>, 'getByName'>) =>
  (blocks: readonly EmailBlock[]): string => {
    const write = (name: string, label: string) => (getByName(name) ? variableToken(name) : label);
    return blocks
      .flatMap((block) => {
        if (block.type === 'button') return `Button: ${block.content}`;
        if (block.type === 'deal') {
          const { titleText, bodyText, buttonText, footerText } = block;
          return `Deal: ${[titleText, bodyText, buttonText, footerText].filter(Boolean).join(' | ')}`;
        }
        if (block.type !== 'title' && block.type !== 'paragraph') return [];
        return isPlainText(block) ? block.content : wordsOf(cleanRichText(block.content, write));
      })
      .join('\n');
  };
