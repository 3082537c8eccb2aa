// What a dialog has announced is what then happens.
import { lawsOf } from '#sandbox/laws/Field.ts';
import { differences, pounds } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { givenBack } from './givenBack.ts';

/**
 * The same two domains whose prepare functions people.ts runs.
 */
export const GUESTS = ['clients', 'checkout'];

export const laws = (salon: Salon) =>
  lawsOf({
    look: () => givenBack(salon),

    always: {
      // Steps that announce nothing are skipped. An announced CASH of 2000 against a real 2500
      // yields "more than was said", and one excess is enough for that wording even if other ways
      // fall short.
      *'what was announced is what happens'({ step, before, after }) {
        if (!step.announced) return;
        const real = new Map(differences(before, after).map(({ key, by }) => [key, by]));
        const wrong = differences(step.announced, real);
        if (!wrong.length) return;
        const unsaid = wrong.some(({ by }) => by > 0);
        yield [
          `${step.did}: ${unsaid ? 'more' : 'less'} than was said`,
          wrong.map(({ key, by }) => `${key} ${pounds(by)}`).join(', ') + ` (${step.about})`,
        ];
      },
      // Steps other than refunds set neither figure, so undefined equals undefined and they pass.
      *'the total of a refund is what is refunded'({ step }) {
        const { formTotal, named } = step;
        if (formTotal !== named)
          yield [step.did, `${pounds(formTotal ?? 0)}, not ${pounds(named ?? 0)} (${step.about})`];
      },
    },
  });
