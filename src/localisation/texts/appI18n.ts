import { bindTranslationDomain } from './bindTranslationDomain.ts';
import type { TranslationDomain } from './domains.ts';
import type { Filled, Params } from './placeholders.ts';

const {
  dgettext: __,
  dhtmlgettext: html__,
  dngettext: n__,
  dnhtmlgettext: nhtml__,
  dpgettext: p__,
} = bindTranslationDomain('partners_shell_default');

/** A text of another domain: `appI18n.d__('paid_plans', 'Edit membership')`. */
const d__ = <P extends Params | undefined = undefined>(
  domain: TranslationDomain,
  text: string,
  params?: P,
): Filled<P> => bindTranslationDomain(domain).dgettext(text, params);

/** The application's own texts, for code that belongs to no package. */
export const appI18n = { __, html__, n__, nhtml__, p__, d__ };
