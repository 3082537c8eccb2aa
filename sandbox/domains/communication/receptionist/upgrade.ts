import { WebSocketServer, type WebSocket } from 'ws';
import type { SocketDomain } from '#sandbox/http/sockets.ts';
import type { World } from '#sandbox/world/World.ts';
import type { VoiceMessage, VoiceStart } from '#src/communication/wire.ts';
import { omitKey } from '#src/core/values/records.ts';
import { greet } from './agents.ts';
import { spoken } from './reply.ts';
import type { Talk } from './talk.ts';
import { replyInTurn, replyTo } from './replyTo.ts';
import { takeTicket, VOICE_PATH } from './tokens.ts';
import { soundOf } from './voices.ts';

const REFUSED = 4401;
/** A level above this means that somebody is speaking. */
const SPEAKING = 0.03;
/** Levels come ten times a second: so many make a word, and so many quiet ones its end. */
const WORD = 3;
const PAUSE = 9;

/** Tells when somebody has stopped speaking. */
function createListener() {
  let spoken = 0;
  let quiet = 0;
  return (level: number): boolean => {
    if (level >= SPEAKING) {
      spoken++;
      quiet = 0;
      return false;
    }
    quiet++;
    if (spoken < WORD || quiet < PAUSE) return false;
    spoken = 0;
    return true;
  };
}

/** The voice service's side of a conversation: it greets, listens, and answers once the person has spoken. */
function open(wire: WebSocket, world: World, ticketKey: string | null) {
  const ticket = takeTicket(world, ticketKey);
  if (!ticket) return wire.close(REFUSED);
  const talk: Talk = { world, agent: ticket.agent, locationId: ticket.locationId };
  const hasStopped = createListener();
  let turn = 0;

  const tell = (message: VoiceMessage) => wire.send(JSON.stringify(message));
  const say = (text: string) => tell({ type: 'agent', text, audio: soundOf(talk.agent.externalVoiceId) });

  function begin({ dynamic_variables: variables = {}, overrides }: VoiceStart) {
    world.record({
      method: 'JOIN',
      address: '/services/voice-agent',
      operation: 'conversation',
      // The token alone lets somebody into the conversation, so it isn't recorded.
      body: { overrides, dynamic_variables: omitKey(variables, 'session_token').obj },
    });
    say(overrides?.agent.firstMessage || greet(world, talk.agent, talk.locationId));
  }

  function hear(message: VoiceMessage) {
    if (message.type === 'start') begin(message);
    else if (message.type === 'text') say(spoken(replyTo(talk, String(message.text).slice(0, 500))));
    else if (message.type === 'end') wire.close();
    else if (message.type === 'level' && hasStopped(Number(message.level))) say(replyInTurn(talk, turn++));
  }
  wire.on('message', (data) => {
    try {
      hear(JSON.parse(String(data)) as VoiceMessage);
    } catch {
      wire.close(REFUSED);
    }
  });
  wire.on('error', () => wire.terminate());
}

export default function voiceAgentSocket(): SocketDomain {
  const server = new WebSocketServer({ noServer: true, maxPayload: 10_000 });
  return {
    path: VOICE_PATH,
    upgrade({ visit, request, socket, head }) {
      const ticket = visit.query.get('ticket');
      server.handleUpgrade(request, socket, head, (wire) => open(wire, visit.world, ticket));
    },
  };
}
