/*
 * Marks a feature announcement as read by taking its name off two lists, the person's own and the
 * one of the business. A name that is on neither leaves both as they were.
 */
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'POST /feature-announcement-mark-as-read-request': ({ tables, person, workspace, body }) => {
    const { feature } = attributesOf<{ feature: string }>(body);
    const isOther = (name: string) => name !== feature;
    tables.accounts.change(person.id, { featureAnnouncements: person.featureAnnouncements.filter(isOther) });
    tables.businesses.change(workspace.id, {
      genericFeatureAnnouncements: workspace.genericFeatureAnnouncements.filter(isOther),
    });
    return noContent();
  },
});
