/*
 * Completes the handshake of an upgrade request and hands the socket to a new `Line`, which enters
 * itself in `openLines`.
 */
import type { GraphQLSchema } from 'graphql';
import { WebSocketServer } from 'ws';
import type { SocketDomain } from '#sandbox/http/sockets.ts';
import { Line } from './Line.ts';

export default function channelSocket(schema: GraphQLSchema): SocketDomain {
  // `ws` closes a connection whose message exceeds `maxPayload`.
  const server = new WebSocketServer({ noServer: true, maxPayload: 1_000_000 });
  return {
    path: '/socket/websocket',
    upgrade({ visit, request, socket, head }) {
      server.handleUpgrade(request, socket, head, (wire) => new Line(wire, visit, schema));
    },
  };
}
