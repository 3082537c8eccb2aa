/*
 * Names the message, conversation and attachment types of the inbox after the GraphQL fragments,
 * and holds small pure helpers that classify a message, build a text body or reduce a client to a
 * summary. Nothing here keeps state.
 */
import type {
  ConnectConversationFragment,
  ConnectCustomerFragment,
  ConnectMessageFragment,
} from '#src/core/graphql/types.ts';
import { BOOKING_FLOW_TYPES, MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';

export type ConnectMessage = ConnectMessageFragment;
export type ConnectConversation = ConnectConversationFragment;
export type ConnectAttachment = ConnectMessage['attachments'][number];

/** An entry in a list of messages. Only a message that the server doesn't know yet has a `state`. */
export interface ConnectMessageEntry {
  node: ConnectMessage;
  state?: 'sending' | 'failed';
}

const { APPOINTMENT, SYSTEM, ESCALATION } = MESSAGE_BODY_TYPE;
/**
 * Typed as plain strings so that `includes` accepts whatever type a body has. A type missing from
 * this list is drawn as a bubble.
 */
const BESIDE_BUBBLES: readonly string[] = [APPOINTMENT, SYSTEM, ESCALATION, ...BOOKING_FLOW_TYPES];

export const isChatBubble = ({ body }: ConnectMessage) => !BESIDE_BUBBLES.includes(body.type);

/**
 * The fields that plain text doesn't use are still filled with null or an empty list, because the
 * type asks for a complete body.
 */
export const textBody = (text: string): ConnectMessage['body'] => ({
  type: MESSAGE_BODY_TYPE.CONTENT,
  text,
  appointmentId: null,
  bookingId: null,
  appointmentStatus: null,
  appointmentStart: null,
  options: [],
  chosenOptionId: null,
});

/** Written by the team or by its receptionist. */
export const isFromSalon = ({ senderType }: ConnectMessage) =>
  senderType === SENDER_TYPE.TEAM || senderType === SENDER_TYPE.RECEPTIONIST;

export const toCustomerSummary = ({
  id,
  fullName,
  firstName,
  lastName,
  avatar,
}: ConnectCustomerFragment) => ({
  id,
  name: fullName,
  firstName,
  lastName,
  avatarUrl: avatar?.thumbUrl ?? null,
});
/**
 * Derived from the function, so a field added there appears in the type too.
 */
export type CustomerSummary = ReturnType<typeof toCustomerSummary>;
