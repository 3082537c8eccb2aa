import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { ClashChoices, clashTexts, type ClashWords } from './ClashChoices.tsx';

/**
 * Two people have changed the same: whoever saves later sees both versions, and chooses. Gives the names of what stays
 * as somebody else has saved it; nothing when the person goes back to what she was doing.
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
