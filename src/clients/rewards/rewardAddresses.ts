import { modalRoutePath } from '#src/core/routing/modalUrl.ts';

export const REWARD_WIZARD_ROUTE = 'reward';
/** The id of the reward being edited. */
export const REWARD_TEMPLATE_ID_PARAM = 'templateId';
/** Where the reward will be used, if the page has more than one place for rewards. */
export const REWARD_PURPOSE_PARAM = 'purpose';

/** The address when the wizard closes, without the wizard's own query parameters. */
export function rewardWizardExitPath() {
  const [path, search] = modalRoutePath(REWARD_WIZARD_ROUTE).split('?') as [string, string?];
  const query = new URLSearchParams(search);
  query.delete(REWARD_TEMPLATE_ID_PARAM);
  query.delete(REWARD_PURPOSE_PARAM);
  return query.size ? `${path}?${query}` : path;
}

/** The path that the wizard's steps are appended to. */
export function rewardWizardBasePath(path: string) {
  const [before, ...steps] = path.split(`/${REWARD_WIZARD_ROUTE}/`);
  return steps.length ? `${before}/${REWARD_WIZARD_ROUTE}` : path.replace(/\/$/, '');
}
