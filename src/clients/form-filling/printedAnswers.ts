/*
 * Turns a filled form into a complete HTML document, returned as text for printing. The page is
 * built in a separate document: heading and facts first, then the sections with their answers,
 * then the signatures. Answers get their wording from `shownAnswer`, which supplies the translated
 * texts and the date format.
 */
import type { RequestWithSections } from '#src/clients/shared/consultationFormRequestSelectors.ts';
import { __ } from '#src/clients/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { answerText, isAnswerableType, type Question } from './formQuestions.ts';

export const shownAnswer = ({ type, value, options }: Question) =>
  answerText({
    type,
    value,
    options,
    noAnswerProvidedText: __('No answer'),
    checkboxCheckedText: __('Checked'),
    formatDate: (date) => formatDate(date, { format: 'day-numeric-month-long-year-numeric' }),
  });

const STYLE = `
  body { font: 14px/1.5 system-ui, sans-serif; color: #000; margin: 24px }
  h1 { font-size: 22px; margin: 0 } h2 { font-size: 17px; margin: 24px 0 4px }
  h3 { font-size: 14px; margin: 12px 0 0; break-after: avoid }
  h1, h2, h3, p { text-align: -webkit-match-parent; text-align: match-parent }
  p { margin: 0; white-space: pre-wrap; overflow-wrap: anywhere } img { height: 64px }`;

/** Built from DOM elements, so that a client's text can't become markup. */
export function printedAnswers(
  { name, sections, signatures }: RequestWithSections,
  facts: readonly string[],
) {
  const page = document.implementation.createHTMLDocument(name);
  // `dir` is `auto` so that each element takes its direction from its own text, for example an
  // Arabic answer on an English page.
  const add = (tag: string, text?: string) =>
    Object.assign(page.body.appendChild(page.createElement(tag)), { textContent: text, dir: 'auto' });
  page.documentElement.lang = document.documentElement.lang;
  page.documentElement.dir = document.documentElement.dir;
  page.head.appendChild(page.createElement('meta')).setAttribute('charset', 'utf-8');
  page.head.appendChild(page.createElement('style')).textContent = STYLE;
  add('h1', name);
  for (const fact of facts) add('p', fact);
  for (const section of sections) {
    add('h2', section.name);
    add('p', section.description);
    for (const question of section.questions) {
      if (isAnswerableType(question.type)) add('h3', question.label);
      // `shownAnswer` gives undefined just for questions that take no answer. Their label is then
      // printed as a paragraph, having been skipped as a heading above.
      add('p', shownAnswer(question) ?? question.label);
    }
  }
  for (const { url, signatoryName, signatoryTitle, hash } of signatures) {
    add('h2', __('Signature'));
    add('img').setAttribute('src', url);
    // The line breaks show up in print because the style sets `pre-wrap` on paragraphs.
    add('p', [signatoryName, signatoryTitle, hash].filter(Boolean).join('\n'));
  }
  // `outerHTML` doesn't include the doctype, and without one a browser would lay the page out in
  // quirks mode.
  return `<!doctype html>${page.documentElement.outerHTML}`;
}
