/*
 * Publishes a piece of news on the platform, filling in whatever the command leaves out.
 */
import { readCommand } from '#sandbox/control/readCommand.ts';
import { json } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Alert } from '#sandbox/model/business.ts';

const MEMBERS = 'title description link buttonLabel imageCdnUrl openNewWindow';

export default restDomain(
  {
    'POST /news': ({ world, tables, body }) => {
      const sent = readCommand(body, MEMBERS) as Partial<Alert>;
      // The order matters: sent members replace the defaults, but the id and the time come last,
      // so a command can't set them. With twelve alerts the next id is “13”.
      const news = tables.alerts.add({
        title: 'News',
        description: '',
        link: '',
        buttonLabel: '',
        openNewWindow: false,
        ...sent,
        id: String(tables.alerts.size + 1),
        createdAt: world.clock.now().toString(),
      });
      return json(news);
    },
  },
  '/__sandbox',
);
