/*
 * Changes a salon's name, website, social pages and time zone, as far as they are sent. Most
 * changes are gathered and stored together at the end, while a new time zone is handed to
 * `changeTimeZone`, since plans depend on it. The fields are all checked before the first write,
 * so that a refused one leaves nothing half changed.
 */
import { providerResource } from '#sandbox/engines/onWire/providerResource.ts';
import { readText, refusedField } from '#sandbox/http/sentFields.ts';
import { isTimeZone } from '#sandbox/world/wallClock.ts';
import { attributesOf, jsonApi } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Business } from '#sandbox/model/business.ts';
import { isHttpUrl } from '#src/core/values/isHttpUrl.ts';
import { changeTimeZone } from '#sandbox/engines/locations/changeTimeZone.ts';

/**
 * A blank link passes, so that it can be cleared; one with text has to be an HTTP address.
 */
function readLink(value: unknown, field: string) {
  const link = readText(value, field, 255);
  if (link && !isHttpUrl(link)) throw refusedField(field);
  return link;
}

export default restDomain({
  /** What is left out stays. */
  'PATCH /provider-details': (visit) => {
    const { world, tables, workspace, body, demand } = visit;
    demand('BUSINESS_SETTINGS');
    const sent = attributesOf<Record<string, unknown>>(body);
    const changes: Partial<Business> = {};
    if (sent.name !== undefined) {
      changes.name = readText(sent.name, 'name', 100);
      if (!changes.name) throw refusedField('name', 'blank');
    }
    if (sent.website !== undefined) changes.website = readLink(sent.website, 'website');
    const pages = ['facebookPage', 'instagramPage', 'twitterPage'].filter((page) => sent[page] !== undefined);
    // The saved links are spread first, because sending only `facebookPage` would otherwise drop
    // the other two.
    if (pages.length)
      changes.socialLinks = {
        ...workspace.socialLinks,
        ...Object.fromEntries(pages.map((page) => [page, readLink(sent[page], page)])),
      };
    if (sent.timeZone !== undefined && !isTimeZone(sent.timeZone)) throw refusedField('timeZone');
    // Sending the zone that is already in use doesn't count as a correction.
    if (sent.timeZone !== undefined && sent.timeZone !== workspace.timeZone)
      changeTimeZone(visit, sent.timeZone);
    const business = tables.businesses.change(workspace.id, changes);
    world.publish({ table: 'businesses', businessId: business.id, ids: [business.id] });
    return jsonApi(providerResource(tables, business));
  },
});
