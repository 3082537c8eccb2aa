/*
 * Builds a REST handler that answers a request for pictures with one record per id, all its
 * addresses null. The ids aren't looked up, so an unknown one gets a record too.
 */
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import type { RestHandler } from '#sandbox/http/routes.ts';

/** Records without addresses say that nobody has uploaded a picture yet. */
export const withoutPictures =
  (type: string, parameter: string, owner: string): RestHandler =>
  (visit) => {
    // With the parameter “ids”, a query of ids[]=1&ids[]=&ids[]=2 gives two records, as empty ids
    // are dropped.
    const { world, query } = visit;
    visit.admit();
    return jsonApi(
      query
        .getAll(`${parameter}[]`)
        .filter(Boolean)
        .map((id) =>
          resource(
            type,
            {
              id,
              thumbUrl: null,
              mediumUrl: null,
              fullUrl: null,
              shouldCrop: false,
              fetchedTimestamp: world.clock.now().toString(),
            },
            { [owner]: link(`${owner}s`, id) },
          ),
        ),
    );
  };
