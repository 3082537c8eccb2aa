// A campaign's mail as one client gets it, or as the salon looks at it.
import { PLACEHOLDER_PATH } from '#sandbox/domains/marketing/mail-pictures/placeholder.ts';
import { FRIENDS } from '#sandbox/domains/marketing/public-site/friendPage.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { variablesOf } from '#sandbox/domains/marketing/submitting/variables.ts';
import { languageFor, wordsIn } from '#sandbox/engines/messages/words.ts';
import { WORLD_COOKIE } from '#sandbox/http/cookies.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import type { EmailDocument } from '#src/marketing/email-builder/emailDocument.ts';
import { fillIn, renderEmailHtml } from '#src/marketing/email-builder/renderEmailHtml.ts';
import type { EmailTemplate } from './model.ts';
import { readableText } from './readableText.ts';

/** Changes the addresses of the pictures, and of the links behind pictures and buttons. */
const changeAddresses = (
  { blocks, ...rest }: EmailDocument,
  change: (address: string) => string,
): EmailDocument => ({
  ...rest,
  blocks: blocks.map((block) => {
    if (block.type !== 'image' && block.type !== 'button') return block;
    const src = block.type === 'image' && block.src;
    return {
      ...block,
      ...(src && { src: change(src) }),
      ...(block.link && { link: change(block.link) }),
    };
  }),
});

/** Stored mails name pictures and pages without the sandbox's address, which changes with every start. */
export const withAddresses = (document: EmailDocument, { addressOf }: Pick<World, 'addressOf'>) =>
  changeAddresses(document, (address) => (address.startsWith('/') ? addressOf(address) : address));

/** The opposite of `withAddresses`, for a document that is to be stored. */
export function withoutAddresses(document: EmailDocument, { addressOf }: Pick<World, 'addressOf'>) {
  const { origin } = new URL(addressOf('/'));
  return changeAddresses(document, (address) => {
    const url = URL.parse(address);
    if (url?.origin !== origin) return address;
    url.searchParams.delete(WORLD_COOKIE);
    return url.pathname + url.search + url.hash;
  });
}

/** What a mail of this business says below its blocks. */
export function footerWords({ tables }: World, businessId: string, client?: Client) {
  const business = tables.businesses.need(businessId);
  const language = languageFor(client, business);
  return { language, footer: { name: business.name, unsubscribe: wordsIn(language).say('Unsubscribe') } };
}

/** The key by which the booking page knows which client has passed on the link. */
function friendKey({ friendLinks, friendLinksOf }: Tables, clientId: string) {
  const [link = friendLinks.add({ id: crypto.randomUUID(), clientId })] = friendLinksOf(clientId);
  return link.id;
}

interface Reader {
  /** Missing in a preview. */
  client?: Client;
  unsubscribeUrl?: string;
  linkTo?: (address: string) => string;
  ending?: string;
}

export function writeCampaignMail(
  world: World,
  { businessId, emailSubject, emailSenderName, emailReplyTo, emailPreviewLine, document }: EmailTemplate,
  { client, unsubscribeUrl, ...reader }: Reader = {},
) {
  const { tables, addressOf } = world;
  const { language, footer } = footerWords(world, businessId, client);
  const business = tables.businesses.need(businessId);
  const variables = variablesOf({ workspace: business, words: wordsIn(language) });
  const values = new Map(
    variables.all.map(({ name, preview, valueFor }) => [name, client ? valueFor(client) : preview]),
  );
  const bookingPage = (query: Record<string, string | undefined>) => addressOf(bookingPath(business, query));
  const html = renderEmailHtml(withAddresses(document, world), {
    language,
    values,
    ...reader,
    subject: emailSubject,
    previewLine: emailPreviewLine,
    footer: { ...footer, unsubscribeUrl },
    dealLink(id) {
      const deal = tables.deals.get(id);
      return bookingPage({ code: deal?.businessId === businessId ? deal.code : undefined });
    },
    referralLink: () =>
      addressOf(bookingPath(business, { friend: client && friendKey(tables, client.id) }, FRIENDS)),
    placeholderUrl: addressOf(PLACEHOLDER_PATH),
  });
  return {
    subject: fillIn(emailSubject, values),
    senderName: emailSenderName,
    replyTo: emailReplyTo,
    text: readableText(html),
    html,
  };
}

/** Where its links lead, in their order. */
export function linksOf(world: World, template: EmailTemplate, client: Client) {
  const addresses: string[] = [];
  const linkTo = (address: string) => {
    addresses.push(address);
    return address;
  };
  writeCampaignMail(world, template, { client, linkTo });
  return addresses;
}
