import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  /** Rooms are what older screens call resources. */
  'GET /rooms': ({ tables, workspace, query }) => {
    const locationId = query.get('locationId');
    const rooms = tables.resources.where(
      (room) => room.businessId === workspace.id && (!locationId || room.locationId === locationId),
    );
    return jsonApi(
      rooms.map(({ typeId, ...room }) =>
        resource('rooms', room, {
          location: link('locations', room.locationId),
          resourceType: link('resource-types', typeId),
        }),
      ),
    );
  },
});
