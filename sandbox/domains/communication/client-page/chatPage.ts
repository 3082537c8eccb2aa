/*
 * Renders the client's chat page as one HTML document with its style and script inlined. The
 * script finds its elements by id, name, role and position: the message form has to follow main,
 * and the code form has to stay inside it. The size limits reach the script as data attributes of
 * the file input, and the title doubles as the salon's name in its notice after sending.
 */
import { readFileSync } from 'node:fs';
import { CONNECT_LIMITS } from '#src/communication/wire.ts';
import { page } from '#sandbox/http/answers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';

/**
 * Resolved against this module's address, so the working directory doesn't matter.
 */
const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8');
/**
 * Read once when the module loads; later edits to either file show after it is loaded again.
 */
const [style, script] = [read('chat.css'), read('chat.js')];

/** What the client has on the phone: the conversation with one salon. */
export const chatPage = (salon: string, isByMail: boolean) =>
  page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<meta name="color-scheme" content="light dark">
<title>${escapeHtml(salon)}</title>
<style>${style}</style>
<header><h1>${escapeHtml(salon)}</h1></header>
<main>
<form id="proof" hidden>
  <p>For your privacy, each new device needs a code before it shows your messages. We’ll send you the code by ${isByMail ? 'email' : 'text message'}.</p>
  <label hidden>Code<input name="code" inputmode="numeric" autocomplete="one-time-code" required></label>
  <button name="open" hidden>Read messages</button>
  <button name="ask" type="button">Send code</button>
  <p id="outcome" role="status"></p>
</form>
<ol aria-label="Messages" aria-live="polite"></ol><p id="typing" hidden>${escapeHtml(salon)} is typing…</p><p id="sent" role="status"></p></main>
<p id="closed" hidden></p>
<form>
  <ul id="files"></ul>
  <label class="picker"><input type="file" multiple aria-label="Add files" data-largest-picture="${CONNECT_LIMITS.IMAGE_SIZE}" data-largest="${CONNECT_LIMITS.DOCUMENT_SIZE}"><span aria-hidden="true">+</span></label>
  <textarea name="text" rows="1" aria-label="Message" placeholder="Write a message"></textarea>
  <button>Send</button>
  <p role="alert"></p>
</form>
<script type="module">${script}</script>`);
