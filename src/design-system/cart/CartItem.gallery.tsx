/*
 * Shows the cart line in a narrow container: with a name too long for it, with a reduced price, a
 * button and a footer, and as a block of totals. The amounts are literals chosen to agree with one
 * another, since the cart components shown here do no sums.
 */
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { CartItem } from './CartItem.tsx';
import { CartRowLabel } from './CartRowLabel.tsx';

const { Content, Footer } = CartItem;
const LONG_NAME = 'Full head of hand-painted balayage with a bond builder, a toner and a long finish';
/**
 * The limit is what forces LONG_NAME to be cut; in a wide enough container the whole name would
 * fit and that example would show nothing.
 */
const NARROW = { maxWidth: '[400px]' } as const;

export default {
  'A long name': () => (
    <CartItem css={NARROW}>
      <Content
        leftContent={<Content.Label label={LONG_NAME} />}
        rightContent={<Content.ActualPrice price={1185} />}
      />
    </CartItem>
  ),
  'Reduced, with a footer': () => (
    <CartItem css={NARROW}>
      <Content
        leftContent={
          <>
            <Content.Label label="Restyle" />
            <Content.Description description="1 h with Priya Nair" />
          </>
        }
        rightContent={
          <>
            <Content.ActualPrice price={64.8} />
            <Content.OriginalPrice price={72} />
          </>
        }
        suffix={
          <Button variant="tertiary" isLabelHidden icon={TrashIcon} onAction={() => {}}>
            Remove
          </Button>
        }
      />
      <Footer hasPadding>
        <Button size="s" variant="secondary" onAction={() => {}}>
          Add tip
        </Button>
      </Footer>
    </CartItem>
  ),
  // Content reads no context, so its rows also work without a CartItem around them. The figures
  // are worked out by hand: 129 - 9.5 = 119.5.
  Totals: () => (
    <Flex direction="vertical" gap="100" css={NARROW}>
      <Content leftContent={<CartRowLabel label="Subtotal" />} rightContent={<Price price={129} />} />
      <Content
        leftContent={<CartRowLabel label="Cart discount" onAction={() => {}} />}
        rightContent={<Price price={-9.5} />}
      />
      <Content
        leftContent={<Content.Label label="Total" />}
        rightContent={<Content.ActualPrice price={119.5} />}
      />
    </Flex>
  ),
};
