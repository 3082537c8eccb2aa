/*
 * Runs the loading of texts through a failure and a second attempt. Importing the module sets the
 * global bringTexts, and startTexts must then supply the loaders before it is called.
 */
import { expect, test, vi } from 'vitest';
import { bindTranslationDomain } from './bindTranslationDomain.ts';
import type { TranslationCatalog } from './catalogs.ts';
import { startTexts } from './textsOfAreas.ts';

/**
 * Mocks are lifted above the other statements, so the function they use has to be hoisted too.
 */
const report = vi.hoisted(() => vi.fn());
vi.mock('#src/core/monitoring/reportError.ts', () => ({ reportError: report }));
vi.mock('#src/core/registry/importWithRetry.ts', () => ({
  importWithRetry: <Code>(load: () => Code) => load(),
}));

const { dgettext: __ } = bindTranslationDomain('reviews_default');

const header = { domain: 'reviews_default', plural_forms: 'nplurals=1; plural=0;', lang: 'de_DE' };
const catalog: TranslationCatalog = {
  domain: 'reviews_default',
  locale_data: { reviews_default: { '': header, Save: ['Speichern'] } },
};

test('texts that fail to arrive are reported and hold up no view; the next view asks again', async () => {
  const load = vi.fn(async () => ({ default: catalog }));
  load.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  startTexts({ first: [], ahead: [], areas: { reviews_default: load } });

  // The unknown domain has no loader and ends quietly, so the one report comes from the failed
  // load.
  await bringTexts('reviews_default unknown_default');
  expect(__('Save')).toBe('Save');
  expect(report).toHaveBeenCalledOnce();

  // Both calls share one pending promise, which makes two loads in total: the failed one and this
  // one.
  await Promise.all([bringTexts('reviews_default'), bringTexts('reviews_default')]);
  expect(__('Save')).toBe('Speichern');
  expect(load).toHaveBeenCalledTimes(2);
});
