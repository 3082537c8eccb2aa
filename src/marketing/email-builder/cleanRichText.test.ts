/*
 * Gives HTML to cleanRichText and compares the whole result, case by case: what stays, what is
 * renamed, what loses its tag but keeps its words, and what disappears with its content.
 */
import { expect, test } from 'vitest';
import { cleanRichText } from './cleanRichText.ts';

/**
 * Writes a variable as name and label in brackets, so a result shows what the callback received,
 * with the label still escaped.
 */
const clean = (html: string) => cleanRichText(html, (name, label) => `[${name}:${label}]`);

test.each([
  [
    'formats and lists stay',
    '<p>a <strong>b</strong></p><ul><li>c</li></ul>',
    '<p>a <strong>b</strong></p><ul><li>c</li></ul>',
  ],
  ['older names of tags are read', '<b>a</b><del>b</del>', '<strong>a</strong><s>b</s>'],
  [
    'a variable is written by the caller',
    '<p>Hi <span data-variable="firstName">First &amp; name</span>!</p>',
    '<p>Hi [firstName:First &amp; name]!</p>',
  ],
  [
    'attributes and unknown tags go, their words stay',
    '<p onclick="x()" style="color:red"><a href="javascript:x()">a</a></p>',
    '<p>a</p>',
  ],
  ['a quoted > ends no tag', '<img alt=">" src=x onerror="x()">a', 'a'],
  ['scripts go as a whole, also an open one', 'a<script>x()</script>b<style>c', 'ab'],
  ['what could become a tag later is text', 'a << b <em', 'a &lt;&lt; b &lt;em'],
  ['nothing stays open, nothing closes what was not opened', '</td></p><p><em>a</p>b', '<p><em>a</em></p>b'],
])('%s', (_, html, result) => expect(clean(html)).toBe(result));
