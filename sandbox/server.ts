import { createServer } from 'node:http';
import type { Socket } from 'node:net';
import { agreementsAimedAt } from './engines/wallets/merchants.ts';
import { noteMoney } from './engines/wallets/noteMoney.ts';
import { tellUnheard } from './engines/visits/tellUnheard.ts';
import { findClockWork } from './followClock.ts';
import { createGraphqlEndpoint, isGraphqlAddress } from './graphql/endpoint.ts';
import { loadSchema } from './graphql/schema.ts';
import { Refusal } from './http/answers.ts';
import { isForeign } from './http/crossOrigin.ts';
import { listen } from './http/listen.ts';
import { joinedWrite } from './http/joinedWrite.ts';
import { isForeignHost } from './http/loopback.ts';
import { onlyOnce } from './http/onlyOnce.ts';
import { findRestDomains, Router } from './http/routes.ts';
import { serve, UnknownRequest, type Answerer } from './http/serve.ts';
import { findSockets } from './http/sockets.ts';
import { Visit } from './http/Visit.ts';
import { settingsFor } from './settings.ts';
import { takeUpWork } from './takeUpWork.ts';
import { withoutFootprint } from './world/footprint.ts';
import { World } from './world/World.ts';

interface SandboxOptions {
  /** 0 takes any free port; so does one that is taken. */
  port?: number;
  /** The application's origins. A set may be filled later, once the application's own port is known. */
  appOrigins: Iterable<string>;
}

export interface Sandbox {
  origin: string;
  /** The page's settings that make the application talk to this sandbox. */
  settings: Record<string, unknown>;
  close(): Promise<void>;
}

export async function startSandbox({ port = 0, appOrigins }: SandboxOptions): Promise<Sandbox> {
  const origins = appOrigins instanceof Set ? (appOrigins as Set<string>) : new Set(appOrigins);
  const [schema, domains, followClock] = await Promise.all([
    loadSchema(),
    findRestDomains(),
    findClockWork(),
  ]);
  World.noteMoney = noteMoney;
  World.tellUnheard = tellUnheard;
  const router = new Router(domains);
  const graphql = createGraphqlEndpoint(schema);

  const answer: Answerer = (asked) => {
    const { world } = asked.visit;
    followClock(world);
    return world.whole(() => joinedWrite(world, () => deal(asked)), asked.method === 'GET');
  };
  const deal: Answerer = ({ visit, method, bytes, body }) => {
    const { pathname: path } = visit.url;
    withoutFootprint(() => refuseStrangers(visit, method, origins));
    const { origin: asker = '' } = visit.headers;
    visit.appOrigin = origins.has(asker) ? asker : ([...origins][0] ?? '');
    visit.world.appOrigin = visit.appOrigin;
    if (isGraphqlAddress(path)) return graphql(visit, method, bytes);
    const route = router.find(method, path);
    if (!route) throw new UnknownRequest(`The sandbox has no route for ${method} ${path}`);
    const handle = () => route.handler(Object.assign(visit, { params: route.params, body }));
    return method === 'GET' ? handle() : onlyOnce(visit, `${method} ${path}`, body, handle);
  };

  const sockets = await findSockets(schema);
  const server = createServer((request, response) => void serve(request, response, origins, answer));
  // Closing an idle connection can hit a request that is just being sent, so it happens late.
  server.keepAliveTimeout = 60_000;
  // Pages keep their sockets open, so they have to be closed when the server stops.
  const connections = new Set<Socket>();
  server.on('connection', (connection) => {
    connections.add(connection);
    connection.once('close', () => connections.delete(connection));
  });
  server.on('upgrade', (request, socket, head) => {
    try {
      const visit = new Visit(request.url ?? '/', request.headers);
      const domain = sockets.find(({ path }) => visit.url.pathname.startsWith(path));
      if (!domain || isForeignHost(request.headers) || isForeign(request.headers, origins))
        throw new Refusal(404, 'Nothing is listening there.');
      domain.upgrade({ visit, request, socket, head });
    } catch {
      socket.destroy();
    }
  });
  const origin = await listen(server, port);
  await takeUpWork(origin);
  return {
    origin,
    settings: settingsFor(origin),
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        for (const connection of connections) connection.destroy();
      }),
  };
}

const GROUP_SERVICE = '/services/group-appointments/graphql';

/** Other pages change nothing here, and the services also want the header that only a page of ours can send. */
function refuseStrangers(visit: Visit, method: string, origins: ReadonlySet<string>) {
  const isRead = method === 'GET';
  if (!isRead && isForeign(visit.headers, origins)) throw new Refusal(403, 'Your origin isn’t allowed here.');
  if (!/^\/(api|services|graphql)\b/.test(visit.url.pathname)) return;
  // The client for groups sends no headers of its own, so the browser has to name an allowed origin instead.
  const isVouchedFor = visit.url.pathname === GROUP_SERVICE && origins.has(visit.headers.origin ?? '');
  if (!isRead && !isVouchedFor && !visit.headers['x-requested-with'])
    throw new Refusal(403, 'A write needs the header X-Requested-With.');
  // Another window may have switched the session to another business in the meantime.
  visit.mustNameBusiness = !isRead && !isVouchedFor && visit.headers.origin !== undefined;
  // A request for a business needs a job there or one's own merchant account. Session requests are exempt: they
  // reveal nothing behind the lock screen, and unlocking by PIN has to work.
  const isSession = /^\/api\/(pin-switching-)?session(\/|$)/.test(visit.url.pathname);
  if (visit.query.has('__pid') && !isSession && !agreementsAimedAt(visit).length) visit.admit();
}
