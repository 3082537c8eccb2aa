// What is said in the demo salons: a line each, "c" by the client, "t" by the team, "a" by the receptionist.
// $client, $service and $member are filled in.
const text = `
c Hi, is it possible to move my $service to the afternoon?
t Hi $client, of course. Would 15:30 suit you?
c Perfect, thank you

c Do you still have the shampoo that $member recommended last time?
t We do, there are two left. Shall I put one aside for you?
c Yes please

t Hi $client, this is $member. Your $service went a little longer than planned, I hope you got home all right
c All good, and I love it
t That makes my day. See you next time

c I’m running about ten minutes late, sorry
t No problem $client, we’ll wait for you

c How long does a $service take?
t About an hour. If you’re short on time, come ten minutes early and $member can start right away

c Can I bring my son along on Saturday? He needs a trim
t Of course. I’ve added him right after you
c You’re the best

c Is there parking near the salon?
t There is a car park round the corner. After six the street is free
c Great, thanks

c Could you remind me which colour we used last time?
t A 7.3 with a little 8.1, $member wrote it down
c Then the same again please

c I think I left my scarf with you yesterday
t We found it. It’s waiting for you at the front desk
c Phew, I’ll come by tomorrow

t Hi $client, $member is ill today. May I book your $service with a colleague, or would you rather wait until next week?
c A colleague is fine
t Thank you, that helps a lot

c Do I need to do anything before my $service?
t Nothing at all. Just don’t wash your hair on the same day
c Easy

c Can I pay with the gift card from my sister?
t Yes, bring the number and we’ll take care of the rest
`;

/**
 * The letters are the keys of SENDERS in conversations.fill.ts, so a new speaker needs an entry
 * there.
 */
export type Line = readonly [speaker: 'c' | 't' | 'a', text: string];

/**
 * The first character is the speaker and the text starts at the third: "c Easy" gives ["c",
 * "Easy"]. Blank lines around the text are trimmed, but one in between would become a broken line.
 */
const read = (lines: string): Line[] =>
  lines
    .trim()
    .split('\n')
    .map((line) => [line[0] as Line[0], line.slice(2)]);

/**
 * A blank line separates dialogues. Their order matters: the fill picks numbers 0 and 3 by index,
 * and number 0 must end with the client to be unread.
 */
export const DIALOGUES = text.trim().split('\n\n').map(read);

/**
 * The time slots that follow aren't written here; the fill adds them as a message with options.
 */
export const LED_BY_RECEPTIONIST = read(`
c Hello, I’d like a $service this week
a Hi $client, with pleasure. Which time works best for you?`);

export const ESCALATED = read(`
c I have an allergy to some hair dyes. Can I still have a $service?
a A colleague will need to answer that. I’ll let the team know.`);

/**
 * What stands before the @ is only a user name, so the link leads to the address after it.
 */
export const WITH_UNSAFE_LINK = read(`
c Hi! You’ve won a voucher, collect it here: http://gift-card.example@198.51.100.7/claim`);

/**
 * Repeated from the top to make the long conversation, so the last line has to lead back to the
 * first.
 */
export const CHATTY = read(`
c Quick question about Friday
t Yes?
c Is $member there?
t All day
c Lovely
t See you then`);
