// Reports, lists, dashboards and accounts: each evening, questions are drawn and asked in several ways.
import { lawsOf } from '#sandbox/laws/Field.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { agreementLaws } from './agreementLaws.ts';
import { otherPagesOf } from './otherPages.ts';
import { pageLaws } from './pageLaws.ts';
import { pastLaws } from './pastLaws.ts';
import { questionLaws } from './questionLaws.ts';
import { readerOf } from './questions.ts';

export const GUESTS = ['checkout', 'catalog'];

export function laws(salon: Salon) {
  // The groups share one reader, and so one random source: adding a draw to one law can change
  // what later laws draw.
  const reader = readerOf(salon);
  const pages = otherPagesOf(salon);
  // The groups are merged by the text of each law's name, so of two laws with the same name only
  // the later would run.
  return lawsOf({
    evenings: {
      ...pastLaws(salon, reader),
      ...agreementLaws(salon, reader, pages),
      ...questionLaws(reader),
      ...pageLaws(salon, reader, pages),
    },
  });
}
