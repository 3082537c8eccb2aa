/*
 * Searches the source files for calls of say and fails with a list of the literal texts that have
 * no translation. Each file is parsed, a visitor collects the texts from the calls, and those that
 * isTranslated doesn't know are left over.
 */
import { readFileSync } from 'node:fs';
import { type ESTree, parseSync, Visitor } from 'vite';
import { expect, test } from 'vitest';
import { isTranslated } from '#sandbox/engines/messages/words.ts';
import { findFiles } from '#sandbox/world/findFiles.ts';

/** The texts among which a `say` chooses: `say(isPaused ? 'Paused' : 'Resumed')`. */
function textsIn(node: ESTree.Node | undefined): string[] {
  if (node?.type === 'Literal') return typeof node.value === 'string' ? [node.value] : [];
  if (node?.type === 'ConditionalExpression') return [node.consequent, node.alternate].flatMap(textsIn);
  if (node?.type === 'LogicalExpression') return [node.left, node.right].flatMap(textsIn);
  // In a lookup such as `{ a: 'Open', b: 'Shut' }[state]`, every value of the object may be
  // chosen.
  if (node?.type === 'MemberExpression') return textsIn(node.object);
  if (node?.type === 'ObjectExpression')
    return node.properties.flatMap((one) => (one.type === 'Property' ? textsIn(one.value) : []));
  // Variables and templates yield nothing, so their texts aren't checked here.
  return [];
}

test('whatever the services say exists in German, Czech and Arabic', () => {
  const missing = findFiles('**/*.ts').flatMap((file) => {
    const found: string[] = [];
    new Visitor({
      CallExpression({ callee, arguments: [text] }) {
        // Counts both `say(text)` and `words.say(text)`.
        const name = callee.type === 'MemberExpression' ? callee.property : callee;
        if (name.type === 'Identifier' && name.name === 'say') found.push(...textsIn(text));
      },
    }).visit(parseSync(file, readFileSync(file, 'utf8')).program);
    return found.filter((text) => text && !isTranslated(text));
  });
  expect(missing).toEqual([]);
});
