import { page } from './answers.ts';

export const escapeHtml = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');

/** Escapes the text, too, and turns its addresses into links. */
export const withLinks = (text: string) => escapeHtml(text).replace(/https?:\/\/\S+/g, '<a href="$&">$&</a>');

/** The language of a page and its direction. */
export const languageMark = ({ language }: { language: string }) =>
  `lang="${language}"${language === 'ar' ? ' dir="rtl"' : ''}`;

/** What a client sees behind a link from the salon. `content` is HTML: escape what goes into it. */
export const clientPage = (title: string, content: string, words = { language: 'en' }) =>
  page(`<!doctype html>
<html ${languageMark(words)}>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<meta name="color-scheme" content="light dark">
<title>${escapeHtml(title)}</title>
<style>
  body { font: 16px/1.5 system-ui; max-width: 22rem; margin: 4rem auto; padding: 0 1.25rem }
  h1 { font-size: 1.75rem; line-height: 1.2; margin: 0 0 .5rem }
  p { margin: 0 0 1.5rem; color: light-dark(#6b6b6b, #bfbfbf) }
  button, select { font: inherit; font-weight: 600; width: 100%; height: 3rem; margin-bottom: .5rem; border: 1px solid light-dark(#d3d3d3, #404040); border-radius: .5rem; background: Canvas; color: inherit; cursor: pointer }
  button:first-of-type:not(.quiet) { border: 0; background: CanvasText; color: Canvas }
  input:not([type]) { font: inherit; width: 100%; height: 3rem; padding: 0 .75rem; box-sizing: border-box }
  label { display: flex; gap: .75rem; align-items: start; margin: .5rem 0 1rem }
  [type=checkbox] { flex: none; width: 1.25rem; height: 1.25rem; margin: .125rem 0; accent-color: CanvasText }
</style>
<main>
<h1>${escapeHtml(title)}</h1>
${content}
</main>`);
