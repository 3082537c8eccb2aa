// What the business has taught its receptionists.
import type { Talk } from './talk.ts';

const LITTLE = new Set(
  'what your have with does that this which when there could would please about like'.split(' '),
);

const wordsOf = (text: string) =>
  new Set(
    text
      .toLowerCase()
      .split(/[^\p{L}\p{N}]+/u)
      .filter((word) => word.length > 3 && !LITTLE.has(word)),
  );

/** The answer to the taught question that shares most of its words with the text. */
export function taught({ world, agent }: Talk, text: string): string | undefined {
  const said = wordsOf(text);
  const rated = world.tables.knowledgeQuestionsOf(agent.businessId).map(({ question, answer: known }) => {
    const words = [...wordsOf(question)];
    return { known, share: words.filter((word) => said.has(word)).length / (words.length || 1) };
  });
  return rated.toSorted((a, b) => b.share - a.share).find(({ share }) => share >= 0.6)?.known;
}

/**
 * The line of an uploaded text that shares most words with the question. The sandbox can't read other kinds of files.
 */
export function written({ world, agent }: Talk, text: string): string | undefined {
  const { tables } = world;
  const said = [...wordsOf(text)];
  if (!said.length) return undefined;
  const isText = (id: string) => tables.files.get(id)?.type.startsWith('text/');
  return tables
    .knowledgeFilesOf(agent.businessId)
    .filter(({ id }) => isText(id))
    .flatMap(({ id }) => String(tables.files.get(id)!.bytes).split(/\r?\n/))
    .map((line) => ({ line, known: wordsOf(line) }))
    .map(({ line, known }) => ({ line, share: said.filter((word) => known.has(word)).length / said.length }))
    .toSorted((a, b) => b.share - a.share)
    .find(({ share }) => share >= 0.5)?.line;
}
