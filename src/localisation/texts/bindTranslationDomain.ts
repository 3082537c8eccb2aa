import type { ReactNode } from 'react';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { contextKey, lookUp, lookUpPlural } from './catalogs.ts';
import { type Renderers, renderMarkup } from './markup.ts';
import { type Filled, fillPlaceholders, type Params, type TextParams } from './placeholders.ts';

function chooseForm(domain: string, key: string, singular: string, plural: string, count: number): string {
  return lookUpPlural(domain, key, count) ?? (count === 1 ? singular : plural);
}

const withCount = <P extends Params>(count: number, params?: P | null) =>
  ({ count: formatNumber(count), ...params }) as unknown as P;

/**
 * Returns an area's translation functions. Each area has one file texts.ts for those it uses: `export const { dgettext:
 * __, dngettext: n__ } = bindTranslationDomain('clients_default');` Each call looks the text up again, so binding works
 * before the translations have loaded.
 */
export function bindTranslationDomain(domain: string) {
  return {
    /** Translates a text: `__('Hello %{name}', { name })`. */
    dgettext: <P extends Params | undefined = undefined>(text: string, params?: P): Filled<P> =>
      fillPlaceholders(lookUp(domain, text) ?? text, params as P),

    /** Translates a text whose meaning isn't clear to the translator without a context. */
    dpgettext: <P extends Params | undefined = undefined>(
      context: string,
      text: string,
      params?: P,
    ): Filled<P> => fillPlaceholders(lookUp(domain, contextKey(context, text)) ?? text, params as P),

    /** Translates a text with a count: `n__('%{count} booking', '%{count} bookings', count)`. */
    dngettext: <P extends Params = TextParams>(
      singular: string,
      plural: string,
      count: number,
      params?: P,
    ): Filled<P> =>
      fillPlaceholders(chooseForm(domain, singular, singular, plural, count), withCount(count, params)),

    dnpgettext: <P extends Params = TextParams>(
      context: string,
      singular: string,
      plural: string,
      count: number,
      params?: P,
    ): Filled<P> => {
      const text = chooseForm(domain, contextKey(context, singular), singular, plural, count);
      return fillPlaceholders(text, withCount(count, params));
    },

    /** Translates a text with tags: `html__('Read <a>the guide</a>', {}, { a: (text) => <Link>{text}</Link> })`. */
    dhtmlgettext: (text: string, params?: Params | null, renderers?: Renderers): ReactNode =>
      renderMarkup(lookUp(domain, text) ?? text, params, renderers),

    dnhtmlgettext: (
      singular: string,
      plural: string,
      count: number,
      params?: Params | null,
      renderers?: Renderers,
    ): ReactNode =>
      renderMarkup(
        chooseForm(domain, singular, singular, plural, count),
        withCount(count, params),
        renderers,
      ),
  };
}
