import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { Result } from 'axe-core';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** Runs in the page. */
async function check({ within, byFinger }: { within?: string; byFinger: boolean }): Promise<string[]> {
  const { axe: checker } = window as unknown as { axe: typeof import('axe-core') };
  // A gallery shows parts without the page around them, and an open menu puts the page out of reach.
  const off = { enabled: false };
  const rules = {
    region: off,
    'page-has-heading-one': off,
    'landmark-one-main': off,
    'target-size': { enabled: byFinger },
  };
  const MOST_LOOKS = 5;

  const moving = () =>
    document
      .getAnimations()
      .filter(
        ({ effect, playState }) =>
          playState === 'running' && effect?.getComputedTiming().endTime !== Infinity,
      );

  /** Colours that are still fading are not the ones that a person reads, and the check itself takes a while. */
  async function lookAtStillPage() {
    for (let look = 1; ; look++) {
      await Promise.allSettled(moving().map(({ finished }) => finished));
      let hasChanged = moving().length > 0;
      const changes = new MutationObserver(() => (hasChanged = true));
      changes.observe(document.body, { subtree: true, childList: true, attributes: true });
      const found = await checker.run(within ?? document, { rules, elementRef: true });
      changes.disconnect();
      const wasStill = !hasChanged && !moving().length;
      if (wasStill || !found.violations.length || look === MOST_LOOKS) return found.violations;
    }
  }

  /**
   * The check reports a label that is scrolled out of its dialog as missing, so the field is scrolled into view
   * first.
   */
  async function isUnlabelledInSight(field: HTMLElement) {
    const places: [Element, ScrollToOptions][] = [];
    for (let box = field.parentElement; box; box = box.parentElement)
      places.push([box, { top: box.scrollTop, left: box.scrollLeft, behavior: 'instant' }]);
    field.scrollIntoView({ block: 'center', behavior: 'instant' });
    const found = await checker.run(field, { runOnly: ['label-title-only'] });
    for (const [box, place] of places) box.scrollTo(place);
    return found.violations.length > 0;
  }

  async function offenders({ id, nodes }: Result) {
    const html: string[] = [];
    for (const node of nodes)
      if (id !== 'label-title-only' || (await isUnlabelledInSight(node.element!))) html.push(node.html);
    return html;
  }

  const lines: string[] = [];
  for (const violation of await lookAtStillPage()) {
    const html = await offenders(violation);
    if (html.length) lines.push(`${violation.id}: ${html.join(' ')}`);
  }
  return lines;
}

/**
 * What an automated check finds that would hinder assistive technology: the rule, and the elements that break it.
 * With `byFinger`, controls must also be large enough or far enough apart.
 */
export async function violations(page: Page, within?: string, byFinger = false): Promise<string[]> {
  await page.evaluate(axe);
  return page.evaluate(check, { within, byFinger });
}
