import type { Filling } from '#sandbox/salons/Filling.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { wordsIn } from '#sandbox/engines/messages/words.ts';
import type { EmailBlock } from '#src/marketing/email-builder/emailDocument.ts';
import { CAMPAIGN_CHANNEL, CAMPAIGN_TEMPLATE_ID as ID } from '#src/marketing/wire.ts';
import { documentOf } from './presets.ts';

const USED = [
  ID.SEND_UPDATE,
  ID.ANNOUNCE_NEW_TREATMENTS,
  ID.SHARE_HELPFUL_TIPS,
  ID.INTRODUCE_NEW_TEAM_MEMBERS,
  ID.ANNOUNCE_ONLINE_BOOKINGS,
];

/** A document from an older version of the builder, with a kind of block that no longer exists. */
const EARLIER_BLOCKS = [
  {
    id: 'title-of-old',
    type: 'title',
    version: '1.0.0',
    content: 'Good to see you again',
    fontSize: '40px',
    fontStyle: 'bold',
    align: 'center',
    lineHeight: 1.2,
    paddingTop: '16px',
    paddingBottom: '16px',
    letterSpacing: '1px',
  },
  {
    id: 'film-of-old',
    type: 'video',
    version: '1.0.0',
    videoUrl: 'https://video.example/tour',
    autoplay: false,
  },
] as unknown as EmailBlock[];

/** The mails of the campaigns that a salon starts with, including salons stored before there were mails. */
export default {
  tables: ['emailTemplates'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business, cases }) {
    const words = wordsIn('en');
    // Campaigns without a title have only just been started, and get a mail later.
    const mails = tables
      .campaignsOf(business.id)
      .filter(({ channel, title }) => channel === CAMPAIGN_CHANNEL.EMAIL && title);
    for (const [index, { id, title, createdAt }] of mails.entries()) {
      const presetId = USED[index % USED.length]!;
      tables.emailTemplates.add({
        id,
        businessId: business.id,
        presetId,
        emailSubject: title,
        emailSenderName: business.name,
        emailReplyTo: '',
        emailPreviewLine: '',
        document: documentOf(presetId, words, { link: bookingPath(business, {}) }),
        updatedAt: createdAt,
      });
    }
    const draft = mails.findLast(
      ({ state, multichannelSupport }) => state === 'draft' && !multichannelSupport,
    );
    const mail = tables.emailTemplates.get(draft?.id);
    if (!mail) return;
    cases['a mail from earlier'] = { campaignId: mail.id };
    tables.emailTemplates.change(mail.id, {
      document: { ...mail.document, blocks: [...EARLIER_BLOCKS, ...mail.document.blocks] },
    });
  },
} satisfies Filling;
