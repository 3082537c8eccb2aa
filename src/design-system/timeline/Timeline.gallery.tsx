/*
 * Gallery examples of `Timeline`: one with sections, cards and icon badges, and one with plain
 * texts and the default dots. Both mark the last item of a list by hand with `isLast`, as items
 * don't work out their own position.
 */
import { CardIcon } from '#src/design-icons/CardIcon.tsx';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Timeline } from './Timeline.tsx';

const { Item, Section } = Timeline;

const card = (text: string) => (
  <Card>
    <Card.Section>{text}</Card.Section>
  </Card>
);

export default {
  'Cards with badges': () => (
    <Timeline itemsAlignment="card" itemsStructure="badge" css={{ maxWidth: '[440px]' }}>
      <Section
        header={
          <Section.Header isFirst isHighlighted>
            Today
          </Section.Header>
        }
      >
        <Item isHighlighted head={<Item.CustomHead head={<CardIcon size="s" />} />}>
          {card('£40.00 redeemed')}
        </Item>
        <Item isLast>{card('Expiry extended')}</Item>
      </Section>
      <Section header={<Section.Header>February</Section.Header>}>
        <Item isLast hasTerminalLine={false} head={<Item.CustomHead head={<GiftIcon size="s" />} />}>
          {card('Gift card sold')}
        </Item>
      </Section>
    </Timeline>
  ),
  // The dashed line belongs to the highlighted item and leads down from it. The last item turns
  // off `hasTerminalLine`, so nothing is drawn below its dot; `isLast` alone would leave a line
  // that fades out.
  Texts: () => (
    <Timeline>
      <Item>Appointment booked</Item>
      <Item isHighlighted isDashed>
        Reminder sent
      </Item>
      <Item isLast hasTerminalLine={false}>
        Thank-you message
      </Item>
    </Timeline>
  ),
};
