/*
 * Sends actions to a real store that starts with the paragraphs a, b and c, and compares the state
 * after several of them in a row. A test builds its own store, so blocks don't leak from one to
 * the next; the emitter is one shared instance, so a handler registered there has to be taken off
 * again. Covered are the order and ids of blocks, which actions the emitter reports, and when
 * generated text can be undone.
 */
import { expect, test, vi } from 'vitest';
import { createEmailBuilderStore, emailBuilderActions, moveItem } from './builderStore.ts';
import { ChangesEmitter } from './ChangesEmitter.ts';
import type { EmailBlock } from './emailDocument.ts';

const { blocks, contentGeneration, theme, views } = emailBuilderActions;
const paragraph = (id: string) =>
  ({ id, type: 'paragraph', version: '3.0.0', content: `<p>${id}</p>` }) as EmailBlock;
const open = () => createEmailBuilderStore({ blocks: ['a', 'b', 'c'].map(paragraph) });
const idsIn = (builder: ReturnType<typeof open>) => builder.getState().blocks.map(({ id }) => id);

test.each([
  [0, 2, 'bcad'],
  [3, 1, 'adbc'],
  [1, 4, 'abcd'],
  [-1, 2, 'abcd'],
])('from %s to %s gives %s', (from, to, moved) =>
  expect(moveItem([...'abcd'], from, to).join('')).toBe(moved),
);

test('blocks are added, moved, copied and removed, and no two have the same id', () => {
  const builder = open();
  builder.dispatch(blocks.add({ block: paragraph('new'), index: 1 }));
  builder.dispatch(blocks.move({ blockId: 'c', destinationIndex: 0 }));
  // Index 9 is out of range for four blocks, so a stays where it is.
  builder.dispatch(blocks.move({ blockId: 'a', destinationIndex: 9 }));
  expect(idsIn(builder)).toEqual(['c', 'a', 'new', 'b']);
  // The id a is taken, so the copy gets a generated one and stands right after the original; c, a,
  // the copy and b remain once new is gone.
  builder.dispatch(blocks.duplicate({ id: 'a', values: { id: 'a' } }));
  builder.dispatch(blocks.remove('new'));
  const ids = idsIn(builder);
  expect([ids.length, new Set(ids).size, ids.indexOf('a')]).toEqual([4, 4, 1]);
});

test('the page that holds the builder hears of changes of the mail, not of what is looked at', () => {
  const builder = open();
  const hear = vi.fn();
  const emitter = ChangesEmitter.getInstance();
  emitter.registerHandler(hear);
  // Registered twice, yet the handler is expected to be called once.
  emitter.registerHandler(hear);
  builder.dispatch(views.navigate({ name: 'THEMES' }));
  expect(hear).not.toHaveBeenCalled();
  builder.dispatch(theme.edit({ fontFamily: 'Arial' }));
  expect(hear.mock.calls).toEqual([[builder]]);
  emitter.unregisterHandler(hear);
  expect(() => new ChangesEmitter()).toThrow('Use ChangesEmitter.getInstance() instead of new.');
});

test('a written text can be taken back until somebody writes on, and nothing comes back to a removed block', () => {
  const builder = open();
  const write = (blockId: string) =>
    builder.dispatch(contentGeneration.applyGenerated({ blockId, block: { content: '<p>new</p>' } }));
  const wordsOf = (id: string) =>
    builder.getState().blocks.find((block) => block.id === id) as { content: string } | undefined;
  write('a');
  builder.dispatch(contentGeneration.undo('a'));
  expect(wordsOf('a')?.content).toBe('<p>a</p>');

  write('a');
  builder.dispatch(blocks.edit({ blockId: 'a', block: { fontSize: '24px' } }));
  // Bold tags leave the words the same, so undoing still works and keeps the font size, a field
  // the generation didn't touch.
  builder.dispatch(blocks.edit({ blockId: 'a', block: { content: '<p><b>new</b></p>' } }));
  builder.dispatch(contentGeneration.undo('a'));
  expect(wordsOf('a')).toMatchObject({ content: '<p>a</p>', fontSize: '24px' });

  write('b');
  builder.dispatch(blocks.edit({ blockId: 'b', block: { content: '<p>newer</p>' } }));
  builder.dispatch(contentGeneration.undo('b'));
  expect(wordsOf('b')?.content).toBe('<p>newer</p>');

  builder.dispatch(blocks.remove('c'));
  write('c');
  expect(idsIn(builder)).toEqual(['a', 'b']);
});
