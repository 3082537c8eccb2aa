/*
 * Presents blast campaigns to a business that has none yet: a heading, a description and a list of
 * benefits, beside a phone with a sample text message. It takes no props and reads no state;
 * `BlastCampaignsHome` decides when it shows.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/marketing/texts.ts';
import { MessagePreviewDevice } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { OverviewPage, OverviewPageDescription } from '#src/shared-ui/overview-page/OverviewPage.tsx';
import { TextMessageBubble } from '#src/shared-ui/message-preview/TextMessageBubble.tsx';

/**
 * One column on small screens, two from `laptop` up, shared 6 to 5. The `minmax(0, …)` lets a
 * column become narrower than its content, which a plain `fr` would not.
 */
const halves = css({
  display: 'grid',
  alignItems: 'center',
  gap: '400',
  width: 'fullWidth',
  maxWidth: '[960px]',
  marginInline: 'auto',
  paddingBlock: '300',
  laptop: { gridTemplateColumns: 'minmax(0, 6fr) minmax(0, 5fr)', gap: '600' },
});
/**
 * Hidden below `laptop`, where the columns would stack. The sample is decoration, so its element
 * is also hidden from screen readers.
 */
const picture = css({ display: 'none', justifyContent: 'center', laptop: { display: 'flex' } });

/** In the place of the list, while there is nothing to list. */
export const BlastsIntroduction = () => (
  <div className={halves} data-qa="blasts-overview-page">
    <OverviewPage.Content>
      <Text as="h2" font="header-l-semibold" css={{ marginBlockEnd: '150' }}>
        {__('Reach all your clients at once')}
      </Text>
      <OverviewPageDescription>
        {__(
          'Increase bookings and engage with your clients by sharing special offers and important updates over email and text message.',
        )}
      </OverviewPageDescription>
      <OverviewPage.TickList
        items={[
          __('Customize the message content to suit your style'),
          __('Target all clients, specific client groups or individuals'),
          __('Access powerful real-time campaign reporting'),
        ]}
      />
    </OverviewPage.Content>
    <div className={picture} aria-hidden>
      <MessagePreviewDevice phone>
        <TextMessageBubble>
          {__('Color week: 20% off every color until Sunday. Book your visit today!')}
        </TextMessageBubble>
      </MessagePreviewDevice>
    </div>
  </div>
);
