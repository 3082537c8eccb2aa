import { readFileSync } from 'node:fs';
import { CONNECT_LIMITS } from '#src/communication/wire.ts';
import { page } from '#sandbox/http/answers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';

const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
const [style, script] = [read('chat.css'), read('chat.js')];

/** What the client has on the phone: the conversation with one salon. */
export const chatPage = (salon: string) =>
  page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<meta name="color-scheme" content="light dark">
<title>${escapeHtml(salon)}</title>
<style>${style}</style>
<header><h1>${escapeHtml(salon)}</h1></header>
<main><ol aria-label="Messages" aria-live="polite"></ol><p id="typing" hidden>${escapeHtml(salon)} is typing…</p></main>
<p id="closed" hidden></p>
<form>
  <ul id="files"></ul>
  <label class="picker"><input type="file" multiple aria-label="Add files" data-largest-picture="${CONNECT_LIMITS.IMAGE_SIZE}" data-largest="${CONNECT_LIMITS.DOCUMENT_SIZE}"><span aria-hidden="true">+</span></label>
  <textarea name="text" rows="1" aria-label="Message" placeholder="Write a message"></textarea>
  <button>Send</button>
  <p role="alert"></p>
</form>
<script type="module">${script}</script>`);
