/*
 * Builds the frame and the small pieces of HTML from which the public pages are put together, and
 * looks up which businesses, locations and contact details they may show. The pieces take plain
 * text and escape it themselves, while `section`, `rows` and `sitePage` take content that is
 * already HTML. Pieces are therefore nested from the inside out: `line` or `button` into `rows`,
 * that into `section`, and the whole into `sitePage`. `line`, `rows` and `section` return an empty
 * string when they have nothing to show, so callers can join them without checking first.
 */
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { page } from '#sandbox/http/answers.ts';
import { escapeHtml, languageMark } from '#sandbox/http/clientPage.ts';
import type { Business, Location } from '#sandbox/model/business.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/**
 * Shared by all pages built with `sitePage`. Some rules depend on the order of elements: in a row,
 * the first child takes the free width, and paragraphs after the first are faded. A child with the
 * class `below` moves to a line of its own. Paragraphs keep the line breaks of the text that a
 * salon has typed.
 */
const STYLE = `
  :root { color-scheme: light dark; --line: light-dark(#e5e5e5, #333); --faded: light-dark(#6b6b6b, #bfbfbf) }
  * { box-sizing: border-box }
  body { font: 16px/1.5 system-ui; margin: 0 }
  main { max-width: 44rem; margin: 0 auto; padding: 2rem 1.25rem 4rem }
  h1 { font-size: 2rem; line-height: 1.15; margin: 0 0 .25rem; overflow-wrap: anywhere }
  h2 { font-size: 1.25rem; margin: 2rem 0 .75rem }
  p { margin: 0 0 .75rem; white-space: pre-wrap; overflow-wrap: anywhere }
  a { color: inherit }
  [dir=auto] { text-align: -webkit-match-parent; text-align: match-parent }
  small, .faded { color: var(--faded); font-size: .875rem }
  .note { border: 1px solid var(--line); border-radius: .75rem; padding: 1rem }
  .rows { list-style: none; margin: 0; padding: 0 }
  .rows > li { display: flex; gap: 1rem; align-items: center; justify-content: space-between; padding: .875rem 0; border-top: 1px solid var(--line) }
  .rows > li > :first-child { min-width: 0; flex: 1 }
  .rows p { margin: 0 }
  .rows p + p { color: var(--faded); font-size: .875rem }
  .rows > li:has(> .below) { flex-wrap: wrap; row-gap: .25rem }
  .rows > li > .below { flex-basis: 100%; color: var(--faded); font-size: .875rem }
  .tiles { display: grid; gap: .5rem; grid-template-columns: repeat(auto-fill, minmax(9rem, 1fr)) }
  .tiles figure { margin: 0 }
  .tiles figcaption { display: grid; gap: .25rem; justify-items: start; padding: .5rem 0; font-size: .875rem }
  section + form { margin-top: 1.5rem }
  form + p { margin-top: 1rem }
  .note + .tiles, section + .tiles { margin-top: 1rem }
  img { display: block; width: 100%; aspect-ratio: 1; object-fit: cover; border-radius: .75rem }
  .cover { aspect-ratio: 16 / 9; margin-bottom: 1.5rem }
  .small { width: 3.5rem; border-radius: .5rem }
  .times { display: flex; flex-wrap: wrap; gap: .5rem }
  .times strong { padding: .5rem 1rem; border: 1px solid; border-radius: 2rem }
  .button, button { display: inline-block; font: inherit; font-weight: 600; text-decoration: none; padding: .5rem 1rem; border: 1px solid var(--line); border-radius: 2rem; background: Canvas; color: CanvasText; cursor: pointer; white-space: nowrap }
  form > button { justify-self: start }
  .main { text-align: center; background: CanvasText; color: Canvas; width: 100%; padding: .75rem }
  form { display: grid; gap: 1rem }
  form.note { gap: .25rem; margin: 1rem 0 }
  fieldset { display: grid; gap: .75rem; border: 1px solid var(--line); border-radius: .75rem; margin: 0; padding: 1rem }
  legend { font-weight: 600; font-size: .875rem; padding: 0 .25rem }
  label { display: grid; gap: .25rem; font-weight: 600; font-size: .875rem }
  .choice { display: flex; flex: 1; gap: 1rem; align-items: center; justify-content: space-between; font-size: 1rem; cursor: pointer }
  .choice p { margin: 0 }
  .choice p + p { font-weight: 400 }
  .choice > span { min-width: 0 }
  input, select, textarea { font: inherit; padding: .75rem; border: 1px solid var(--line); border-radius: .5rem; background: Canvas; color: inherit; width: 100% }
  .choice > :last-child { width: auto; flex: none }
  .unseen { position: absolute; width: 1px; height: 1px; padding: 0; border: 0; overflow: hidden; clip-path: inset(50%) }
  input.count { width: 5.5rem; flex: none }
  .basket { position: sticky; bottom: 0; padding: 1rem 0; background: Canvas; border-top: 1px solid var(--line) }
  [type=radio] { width: 1.5rem !important; height: 1.5rem; accent-color: CanvasText }
  [type=checkbox] { width: 1.5rem !important; height: 1.5rem; accent-color: CanvasText }
  [role=alert] { color: light-dark(#d4163a, #ff4360) }`;

/** A page of the public site. `content` is HTML: escape what goes into it. */
export const sitePage = (words: { language: string }, title: string, content: string) =>
  page(`<!doctype html>
<html ${languageMark(words)}>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title>
<style>${STYLE}</style>
<main>${content}</main>`);

/**
 * Needs only the language and `say`, so it also works where no business was found. The status is
 * set after the spread, so that 404 wins over whatever status the page's answer has.
 */
export const notHere = (
  words: Pick<PageWords, 'language' | 'say'>,
  reason = words.say('This page doesn’t exist or hasn’t been published.'),
) => ({
  ...sitePage(words, words.say('Not found'), heading(words.say('Page not available')) + line(reason)),
  status: 404,
});

/**
 * Level 1 is for the title of the page; `section` uses level 2. The direction follows the text
 * itself, as salons may write in another script than the page's language.
 */
export const heading = (text: string, level: 1 | 2 = 1) =>
  `<h${level} dir="auto">${escapeHtml(text)}</h${level}>`;

/**
 * Joins the parts that have content: `line('Anna', null, '★ 4.7')` reads "Anna · ★ 4.7", and
 * without any such part there is no paragraph at all. This is why callers can write `condition &&
 * text` as a part. The joined text is escaped, so HTML passed in would show as text.
 */
export const line = (...parts: (string | null | false | undefined)[]) =>
  parts.some(Boolean) ? `<p dir="auto">${escapeHtml(parts.filter(Boolean).join(' · '))}</p>` : '';

/**
 * The title is plain text and the content HTML. Empty content gives an empty string, so no heading
 * is left standing over nothing.
 */
export const section = (title: string, content: string) =>
  content && `<section aria-label="${escapeHtml(title)}">${heading(title, 2)}${content}</section>`;

/**
 * The name is the text for those who can't see the picture. `look` is a class from `STYLE`:
 * "small" for a thumbnail, "cover" for the wide format, and square without one.
 */
export const picture = (address: string, name: string, look = '') =>
  `<img src="${escapeHtml(address)}" alt="${escapeHtml(name)}" class="${look}">`;

/**
 * Each item is the HTML inside one list entry. Put the main text first, in a single element, as
 * the styles give the free width to the first child.
 */
export const rows = (items: readonly string[]) =>
  items.length ? `<ul class="rows">${items.map((item) => `<li>${item}</li>`).join('')}</ul>` : '';

/**
 * A link that looks like a button; it sends no form. `name` is what screen readers say instead of
 * the text, which tells apart many buttons with the same short text.
 */
export const button = (address: string, text: string, name = text, look = '') =>
  `<a class="button ${look}" href="${escapeHtml(address)}" aria-label="${escapeHtml(name)}">${escapeHtml(text)}</a>`;

/** How clients know a place. A salon with one location has usually given it its own name. */
export const namesOfPlace = (business: Pick<Business, 'name'>, location: Pick<Location, 'name'>) => [
  ...new Set([business.name, location.name]),
];

/** How clients contact the salon about something they can't do online. A new location has neither number nor address. */
export function contactOf(tables: Tables, { businessId, contactNumber, email }: Location): string {
  // Holds the number itself or something falsy. The number counts only if the business shows it to
  // clients.
  const isCalled = contactNumber && onlineBookingOf(tables, businessId).displayContactNumber;
  // The email also stands in for a number that exists but is hidden. With neither, the result is
  // an empty string, which `line` and `withContact` treat as no contact.
  return isCalled ? contactNumber : email || '';
}

/** "Please contact the salon if you can’t make it: +44 20 7946 0018" */
export function withContact(tables: Tables, location: Location, sentence: string, { say }: PageWords) {
  const contact = contactOf(tables, location);
  // The full stop at the end makes way for the colon. Without a contact, the sentence stays as it
  // is.
  return contact ? say('$1: $2', sentence.replace(/\.$/, ''), contact) : sentence;
}

/** Where clients can book. */
export const publishedLocations = (tables: Tables, businessId: string): Location[] =>
  tables
    .locationsOf(businessId)
    .filter(({ isOnline, deletedAt }) => isOnline && !deletedAt)
    .toSorted((a, b) => a.sortingId - b.sortingId);

export const businessWithSlug = (tables: Tables, slug: string | undefined): Business | undefined =>
  tables.businesses.find((one) => one.slug === slug);
