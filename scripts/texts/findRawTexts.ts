/*
 * Walks a syntax tree and collects words that stand directly in JSX, as children or in certain
 * attributes. Both ways lead to one check, which keeps a text only if it contains a word.
 */
import { type ESTree, Visitor } from 'vite';

interface RawText {
  node: ESTree.Node;
  text: string;
}

/**
 * Two letters in a row, of any script: "×" or "24 h" isn't a word.
 */
const WORD = /\p{L}{2}/u;
const TEXT_ATTRIBUTES = ['alt', 'aria-label', 'description', 'label', 'placeholder', 'text', 'title'];

/** Words written directly in the markup, where they can't be translated. */
export function findRawTexts(program: ESTree.Program): RawText[] {
  const found: RawText[] = [];

  function check(node: ESTree.Node, text: string) {
    if (WORD.test(text)) found.push({ node, text: text.trim() });
  }

  function checkChildren(children: ESTree.JSXChild[]) {
    for (const child of children) if (child.type === 'JSXText') check(child, child.value);
  }

  new Visitor({
    JSXAttribute: ({ name, value }) => {
      // `title={…}` holds an expression, not a literal, and isn't checked here.
      if (value?.type !== 'Literal' || name.type !== 'JSXIdentifier') return;
      if (TEXT_ATTRIBUTES.includes(name.name)) check(value, String(value.value));
    },
    JSXElement: ({ openingElement: { name }, children }) => {
      // The title of a drawing is for developers.
      if (name.type !== 'JSXIdentifier' || name.name !== 'title') checkChildren(children);
    },
    JSXFragment: ({ children }) => checkChildren(children),
  }).visit(program);
  return found;
}
