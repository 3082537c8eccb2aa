/*
 * Answers `GET /rooms` with the workspace's resources as JSON:API entries and includes the
 * resource types that the listed rooms refer to.
 */
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  /** Rooms are what older screens call resources. */
  'GET /rooms': ({ tables, workspace, query }) => {
    const locationId = query.get('locationId');
    // A room with any `state` is left out, not just a deleted one. Without a `locationId`, or with
    // an empty one, rooms of all locations are listed.
    const rooms = tables.resources.where(
      (room) =>
        room.businessId === workspace.id && !room.state && (!locationId || room.locationId === locationId),
    );
    return jsonApi(
      rooms.map(({ id, name, color, sortingId, locationId: placeId, typeId }) =>
        resource(
          'rooms',
          { id, name, color, sortingId, locationId: placeId },
          {
            location: link('locations', placeId),
            resourceType: link('resource-types', typeId),
          },
        ),
      ),
      {
        included: tables.resourceTypes
          .where(({ id }) => rooms.some(({ typeId }) => typeId === id))
          .map(({ id, name, icon }) => resource('resource-types', { id, name, icon })),
      },
    );
  },
});
