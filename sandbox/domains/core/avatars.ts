import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import type { RestHandler } from '#sandbox/http/routes.ts';

/** Nobody has uploaded a picture yet: a record without addresses says so, and that we looked. */
export const withoutPictures =
  (type: string, parameter: string, owner: string): RestHandler =>
  (visit) => {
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
