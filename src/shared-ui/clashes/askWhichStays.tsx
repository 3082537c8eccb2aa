import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { ClashChoices, clashTexts, type ClashWords } from './ClashChoices.tsx';

/**
 * For two people who have changed the same thing: whoever saves later sees both versions and chooses. Returns the names
 * of the fields for which the other person's saved version is kept, or undefined if the person goes back to editing.
 */
export async function askWhichStays(clashes: readonly ClashWords[]): Promise<readonly string[] | undefined> {
  const texts = clashTexts();
  let taken: readonly string[] = [];
  try {
    await confirm({
      title: texts.title,
      content: texts.description,
      details: <ClashChoices clashes={clashes} onChange={(names) => (taken = names)} />,
      ctaLabel: texts.save,
    });
    return taken;
  } catch {
    return undefined;
  }
}
