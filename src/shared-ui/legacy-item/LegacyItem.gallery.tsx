/*
 * Shows the older list rows in two gallery examples, one for pressing and one for the look inside
 * a card. The first keeps a log of presses in state and prints it under the elements, so it is
 * visible which handler ran and in what order. The second has no state: it stacks a sticky row, a
 * plain row and an `ActionRowItem` in one card to compare their paddings and columns.
 */
import { useState } from 'react';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { LegacyIconButton } from '#src/shared-ui/legacy-basics/LegacyIconButton.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { LinkWrapper } from '#src/shared-ui/legacy-basics/LinkWrapper.tsx';
import { Price } from '#src/shared-ui/legacy-basics/Price.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { Item } from './Item.tsx';
import { ActionRowItem, RowItem } from './RowItem.tsx';

const column = { maxWidth: 480 };

/**
 * Puts a button inside a pressable row, so a press on the button that also reached the row would
 * show up as two words in the log instead of one.
 */
function Pressable() {
  const [pressed, setPressed] = useState<string[]>([]);
  // Returns a handler bound to one word. Repeated presses are kept: the button twice and then the
  // paper gives `button button paper`.
  const note = (what: string) => () => setPressed([...pressed, what]);
  return (
    <Core flex="column" space="16" style={column}>
      <Item.ActionRow onAction={note('row')}>
        <Item.Prefix>
          <LegacyAvatar name="Helen Marsh" />
        </Item.Prefix>
        <Item.Content>
          <LegacyText type="typeface-title-15">Helen Marsh</LegacyText>
          <LegacyText type="typeface-caption-13" color="grey-dark-400">
            Last visit 14 March
          </LegacyText>
        </Item.Content>
        <Item.Suffix>
          <LegacyIconButton aria-label="More" iconComponent={DotsThreeIcon} onAction={note('button')} />
        </Item.Suffix>
      </Item.ActionRow>
      <Item.ActionPaper round="8" background="page-faded" padding="16-16-16-16" onAction={note('paper')}>
        Thank you for the review
      </Item.ActionPaper>
      <LinkWrapper onAction={note('link')}>A link without an address</LinkWrapper>
      <LegacyText as="output" color="grey-dark-400">
        Pressed: {pressed.join(' ')}
      </LegacyText>
    </Core>
  );
}

/**
 * The keys are the titles of the examples. In the card, the first two rows set their sides through
 * a four-part padding, while `ActionRowItem` takes `leftPadding` and `rightPadding` of 16 for the
 * same distance. Its handler is empty, so pressing it changes nothing here.
 */
export default {
  'To press': Pressable,
  'In a card': () => (
    <Card style={column}>
      <Item.StickyRow padding="8-16-8-16">
        <LegacyText type="typeface-title-13">March</LegacyText>
      </Item.StickyRow>
      <Item.Row padding="16-16-16-16">
        <Item.Prefix>
          <Item.DateWrapper day="19" month="Mar" year="2026" />
        </Item.Prefix>
        <Item.Content>
          <LegacyText type="typeface-title-15" ellipsis>
            Full head colour with a treatment and a long name
          </LegacyText>
        </Item.Content>
        <Item.Suffix>
          <Price price={96} currencyCode="GBP" />
          <Price price={120} currencyCode="GBP" inactive />
        </Item.Suffix>
      </Item.Row>
      <ActionRowItem leftPadding="16" rightPadding="16" onAction={() => {}}>
        <RowItem.Avatar name="Joana Costa" />
        <RowItem.Content>
          <RowItem.ContentRow>
            <RowItem.WithIcon iconComponent={StarFilledIcon} color="yellow-500">
              <LegacyText type="typeface-title-15">Joana Costa</LegacyText>
            </RowItem.WithIcon>
          </RowItem.ContentRow>
          <LegacyText type="typeface-caption-13" color="grey-dark-400">
            12 visits
          </LegacyText>
        </RowItem.Content>
        <RowItem.Suffix>
          <RowItem.Chevron />
        </RowItem.Suffix>
      </ActionRowItem>
    </Card>
  ),
};
