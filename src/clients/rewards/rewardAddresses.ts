import { modalRoutePath } from '#src/core/routing/modalUrl.ts';

export const REWARD_WIZARD_ROUTE = 'reward';
/** Names the reward that is edited. */
export const REWARD_TEMPLATE_ID_PARAM = 'templateId';
/** What the reward is for, where a page has more than one place for one. */
export const REWARD_PURPOSE_PARAM = 'purpose';

/** Where the wizard leads when it closes: its own words leave the query, too. */
export function rewardWizardExitPath() {
  const [path, search] = modalRoutePath(REWARD_WIZARD_ROUTE).split('?') as [string, string?];
  const query = new URLSearchParams(search);
  query.delete(REWARD_TEMPLATE_ID_PARAM);
  query.delete(REWARD_PURPOSE_PARAM);
  return query.size ? `${path}?${query}` : path;
}

/** Where its steps hang: the path up to the wizard's own word. */
export function rewardWizardBasePath(path: string) {
  const [before, ...steps] = path.split(`/${REWARD_WIZARD_ROUTE}/`);
  return steps.length ? `${before}/${REWARD_WIZARD_ROUTE}` : path.replace(/\/$/, '');
}
