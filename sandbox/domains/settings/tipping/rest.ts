/*
 * Reads and changes tip settings, for the whole workspace and for single locations. A change is
 * laid over the settings that hold now and checked field by field, so a complete set is stored
 * even when little was sent. A location can also give up its own settings and go back to those of
 * the workspace.
 */
import { changed } from '#sandbox/http/changed.ts';
import { changeSellingAt } from '#sandbox/engines/locations/sellingAt.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { refusedField } from '#sandbox/http/sentFields.ts';
import { tipSettingsAt, workspaceTipSettings } from '#sandbox/engines/tips/tipSettings.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { MOST_TIP_PERCENTAGES, type TipSettingsAttributes } from '#src/checkout/wire.ts';
import { locationTipsResource } from '#sandbox/engines/onWire/locationResource.ts';

const workspaceResource = (tables: Tables, id: string) =>
  resource('provider-tip-settings-data', { id, ...workspaceTipSettings(tables, id) });

/**
 * Gives the id back so that callers can use it as a definite string. The right is checked first,
 * so without it nobody learns whether the id matches.
 */
function ownWorkspace({ workspace, demand }: Visit, id: string | undefined) {
  demand('POINT_OF_SALE_SETTINGS');
  if (id !== workspace.id) throw new Refusal(404, `Workspace ${id} doesn’t exist.`);
  return id;
}

/**
 * Values have to be distinct numbers above 0 and up to 100. An empty list passes, while [10, 10]
 * and ['10'] don't.
 */
const arePercentages = (sent: unknown) =>
  Array.isArray(sent) &&
  sent.length <= MOST_TIP_PERCENTAGES &&
  new Set(sent).size === sent.length &&
  sent.every((value) => typeof value === 'number' && value > 0 && value <= 100);

/** What is left out stays. */
function joined(old: TipSettingsAttributes, body: unknown): TipSettingsAttributes {
  const sent = attributesOf<Record<string, unknown>>(body);
  // Goes through the known fields, not the sent ones, so anything else in the body is ignored.
  const entries = Object.entries(old).map(([field, value]) => {
    // Null counts as left out, but false is kept as a real answer.
    const next = sent[field] ?? value;
    if (field === 'percentageValues' ? !arePercentages(next) : typeof next !== 'boolean')
      throw refusedField(field);
    return [field, next];
  });
  return Object.fromEntries(entries);
}

export default restDomain({
  'GET /provider-tip-settings-data/:id': (request) =>
    jsonApi(workspaceResource(request.tables, ownWorkspace(request, request.params.id))),

  'PUT /provider-tip-settings-data/:id': (request) => {
    const { tables, body, params } = request;
    const id = ownWorkspace(request, params.id);
    tables.sellingSettings.change(id, { tipping: joined(workspaceTipSettings(tables, id), body) });
    changed(request, 'sellingSettings', id);
    // Read after the change, so that the locations in the answer reflect the new workspace
    // settings.
    const included = tables.locationsOf(id).map((location) => locationTipsResource(tables, location));
    return jsonApi(workspaceResource(tables, id), { included });
  },

  'GET /locations/:id/tip-settings': ({ tables, params, own }) =>
    jsonApi(locationTipsResource(tables, own(tables.locations, params.id))),

  'PUT /locations/:id/tip-settings': (request) => {
    const { tables, body, params, demand } = request;
    demand('POINT_OF_SALE_SETTINGS');
    const { id: locationId, businessId } = visibleLocation(request, params.id);
    const { isWorkspaceDefaults } = attributesOf<{ isWorkspaceDefaults: boolean }>(body);
    // Undefined takes away the location's own settings. Otherwise the ones that hold there now are
    // the base: sending only percentageValues also stores the current value of the other fields
    // for this location.
    const tipping = isWorkspaceDefaults
      ? undefined
      : joined(tipSettingsAt(tables, { businessId, locationId }), body);
    return jsonApi(locationTipsResource(tables, changeSellingAt(request, locationId, { tipping })));
  },
});
