/*
 * Serves the platform's news and keeps track of what a person has read. There is one reading time
 * per person, not one per alert: the list shows it on each alert, the count compares with it, and
 * reading moves it to now.
 */
import { noContent } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'GET /alerts': ({ tables, person, query, words }) => {
    const offset = Number(query.get('offset') ?? 0);
    // Newest first, so an offset of 10 and a limit of 10 give the eleventh to the twentieth
    // newest.
    const alerts = tables.alerts.all().toSorted((a, b) => b.createdAt.localeCompare(a.createdAt));
    return jsonApi(
      alerts.slice(offset, offset + Number(query.get('limit') ?? 10)).map((alert) =>
        resource('alerts', {
          imageCdnUrl: null,
          ...alert,
          readAt: person.alertsReadAt,
          title: words.say(alert.title),
          description: words.say(alert.description),
        }),
      ),
    );
  },

  'GET /unread-alerts-count': ({ tables, person }) => {
    // Who has never read any gets an empty text, which sorts before every time, so all alerts
    // count as unread.
    const readAt = person.alertsReadAt ?? '';
    const count = tables.alerts.where((alert) => alert.createdAt > readAt).length;
    return jsonApi(resource('alert-contexts', { id: person.id, count }));
  },

  'PATCH /alerts/:id/click': (visit) => {
    visit.admit();
    // A click isn't recorded; the alert is only looked up.
    visit.tables.alerts.need(visit.params.id);
    return noContent();
  },

  'POST /alerts/read': ({ world, tables, person }) => {
    tables.accounts.change(person.id, { alertsReadAt: world.clock.now().toString() });
    return noContent();
  },
});
