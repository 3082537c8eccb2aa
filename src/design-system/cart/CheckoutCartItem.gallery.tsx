/*
 * Shows the checkout cart line with all kinds of detail, in its selected state, and followed by
 * time notes. The notes differ in their bars: processing time has three faint ones, extra service
 * time a single one, and blocked time three neutral ones although red is passed. The custom colour
 * is repeated on the notes because ExtraTime does not take it from the line.
 */
import { HeartIcon } from '#src/design-icons/HeartIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { CheckoutCartItem } from './CheckoutCartItem.tsx';

const { Content, Suffix, ExtraTime } = CheckoutCartItem;
const NARROW = { maxWidth: '[420px]' } as const;

/**
 * In this example 85.5 is the price to pay and 95 the struck-through former one, despite the name
 * of the slot that holds it. The quantity adds a "2x" before the price and multiplies nothing.
 */
export default {
  'Facts, tags and a former price': () => (
    <Flex direction="vertical" gap="100" css={NARROW}>
      <CheckoutCartItem onAction={() => {}}>
        <Content
          color="purple"
          suffix={
            <Suffix
              quantity={2}
              price={<Suffix.Price price={85.5} />}
              discountedPrice={<Suffix.DiscountedPrice price={95} />}
            />
          }
          footer={<Text font="body-xs-regular">Patch test done on 12 March</Text>}
        >
          <Content.Label>
            Full head of hand-painted balayage with a bond builder, a toner and a long finish
          </Content.Label>
          <Content.Description
            items={[
              '1 h 45 min',
              [<Content.DescriptionIcon key="requested" icon={HeartIcon} color="danger" />, 'Priya Nair'],
            ]}
          />
          <Content.Tags>
            <Tag variant="accent">Member price</Tag>
          </Content.Tags>
        </Content>
      </CheckoutCartItem>
    </Flex>
  ),
  // No action is given here, which shows that isSelected alone is enough to draw the indication
  // layer.
  Selected: () => (
    <CheckoutCartItem isSelected css={NARROW}>
      <Content color="blue" suffix={<Suffix price={<Suffix.Price price={12} />} />}>
        <Content.Label>Fringe trim</Content.Label>
        <Content.Description items={['15 min']} />
      </Content>
    </CheckoutCartItem>
  ),
  'Extra time': () => (
    <CheckoutCartItem css={NARROW}>
      <Content color="#1f8900" suffix={<Suffix price={<Suffix.Price price={95} />} />}>
        <Content.Label>Roots and gloss</Content.Label>
        <Content.Description items={['45 min', 'Priya Nair']} />
      </Content>
      <ExtraTime type="processing" color="#1f8900">
        <ExtraTime.Text>30 min processing time</ExtraTime.Text>
      </ExtraTime>
      <ExtraTime type="service" color="#1f8900">
        <ExtraTime.Text>15 min extra servicing time</ExtraTime.Text>
      </ExtraTime>
      <ExtraTime type="blocked" color="red">
        <ExtraTime.Text>10 min blocked time</ExtraTime.Text>
      </ExtraTime>
    </CheckoutCartItem>
  ),
};
