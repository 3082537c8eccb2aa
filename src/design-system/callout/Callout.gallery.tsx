/*
 * Gallery examples of Callout and Banner, grouped by what varies: the colours, the live
 * announcement and the place of the buttons. The examples hold no state, and their buttons have no
 * action.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Banner } from './Banner.tsx';
import { Callout } from './Callout.tsx';

/**
 * In the examples with actions, a short and a long button label are passed as suffix, which shares
 * a wrapping line with the text and drops below it when both don't fit. The last one passes its
 * button as children instead, which puts it under the description at any width.
 */
export default {
  Variants: () => (
    <Flex direction="vertical" gap="150">
      <Callout description="Prices are shown with tax." />
      <Callout variant="accent" description="Two clients are waiting for a free slot today." />
      <Callout variant="warning" description="Patch test due before the next colour." />
      <Callout variant="error" description="The card was declined. Nothing was charged." />
    </Flex>
  ),
  // The first banner has no variant, so it gets the role "status" and a neutral look with only its
  // icon recoloured. The second is an error and gets "alert".
  Banners: () => (
    <Flex direction="vertical" gap="150">
      <Banner description="Your trial ends in three days." iconComponentColor="accent" />
      <Banner variant="error" title="Payouts are paused" description="Your bank refused the last one." />
    </Flex>
  ),
  'With actions': () => (
    <Flex direction="vertical" gap="150">
      <Callout
        variant="warning"
        title="Verify your business"
        description="Payouts stop on 1 April until your details are checked."
        suffix={
          <Button size="s" variant="secondary">
            Verify
          </Button>
        }
      />
      <Callout
        variant="warning"
        description="You have no payment method yet. Add one, so that your invoices can be paid."
        suffix={
          <Button size="s" variant="secondary">
            Add another payment method
          </Button>
        }
      />
      <Callout
        hasIcon={false}
        variant="accent"
        description="This client has been excluded from your Loyalty program."
      >
        <Button size="s" shape="pill" variant="secondary">
          Enable loyalty
        </Button>
      </Callout>
    </Flex>
  ),
};
