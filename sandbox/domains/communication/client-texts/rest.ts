// A client answers a text message of the salon. STOP ends marketing; anything else belongs to the conversation.
import { readCommand } from '#sandbox/control/readCommand.ts';
import { clientsCallingFrom } from '#sandbox/engines/clients/duplicates.ts';
import { letAnswer } from '#sandbox/engines/conversations/letAnswer.ts';
import { isStop, takeStop } from '#sandbox/engines/conversations/takeStop.ts';
import { openWith, whyClosed, write } from '#sandbox/engines/conversations/writing.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';

/**
 * Takes a text message through the same steps as one from the client's page: find the
 * conversation, refuse if closed, write, let the assistant answer. No code is asked for, as the
 * number identifies the client.
 */
export default restDomain(
  {
    'POST /client-text': ({ world, body }) => {
      const { tables, home } = world;
      const { number = '', text = '' } = readCommand(body, 'number text') as Record<string, string>;
      // If several clients share the number, the first one found gets the message.
      const [client] = clientsCallingFrom(tables, home, number);
      if (!client) throw new Refusal(404, 'No client has this number.');
      // Comes before the conversation is opened and checked, so a closed one can't keep a client
      // from stopping marketing.
      if (isStop(text)) {
        takeStop(world, home, number);
        return noContent();
      }
      const conversation = openWith(world, client);
      const reason = whyClosed(tables, conversation);
      if (reason) throw new Refusal(403, reason);
      const message = write(world, conversation, {
        senderType: SENDER_TYPE.CLIENT,
        senderId: null,
        body: { type: MESSAGE_BODY_TYPE.CONTENT, text },
      });
      letAnswer(world, conversation, message);
      return noContent();
    },
  },
  '/__sandbox',
);
