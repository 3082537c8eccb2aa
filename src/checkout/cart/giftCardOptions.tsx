/*
 * Offers the two checkboxes for selling a gift card: whether it is a gift, and whether the buyer
 * gets an email. Both are controlled by the caller and share one wrapper around the checkbox.
 * Their descriptions name the sale's client where the customer context knows the detail, and use a
 * general wording otherwise.
 */
import { useRef } from 'react';
import { __, html__ } from '#src/checkout/texts.ts';
import { Checkbox, type CheckboxProps } from '#src/design-system/toggles/Checkbox.tsx';
import type { Renderers } from '#src/localisation/texts/markup.ts';
import { ONBOARDING_HIGHLIGHT } from '#src/shared-ui/highlights/onboardingHighlights.ts';
import { OnboardingHighlightPopover } from '#src/shared-ui/highlights/OnboardingHighlightPopover.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useCheckoutCustomer } from './CheckoutCustomerContext.tsx';

/**
 * Renders the b tags of the translated descriptions as bold text.
 */
const BOLD: Renderers = { b: (text) => <b>{text}</b> };

type OptionProps = Pick<CheckboxProps, 'name' | 'isDisabled'> & {
  value: boolean;
  onChange: (value: boolean) => void;
};

/**
 * Passes on the new state as a boolean instead of the change event. The box shows only the given
 * value, so it won't move unless the caller stores the change.
 */
const Option = ({ value, onChange, ...rest }: OptionProps & Pick<CheckboxProps, 'label' | 'description'>) => (
  <Checkbox {...rest} isChecked={value} onChange={({ target }) => onChange(target.checked)} />
);

export function GiftCardIsGiftCheckbox(props: OptionProps) {
  // Missing for a walk-in, while the client loads and for a client who can't be seen; an empty
  // name takes the general wording too.
  const customerFirstName = useCheckoutCustomer().customer?.firstName;
  const description = customerFirstName
    ? html__(
        'Gift card will not be added to <b>%{customerFirstName}’s</b> account so it can be shared',
        { customerFirstName },
        BOLD,
      )
    : __('Gift card will not be added to the purchasing client’s wallet so it can be shared');
  // The popover is anchored to the element around the whole option, description included. The hook
  // for its placement runs on every render, and has to stay outside any condition.
  const option = useRef<HTMLDivElement>(null);
  return (
    <div ref={option}>
      <Option {...props} label={__('This is a gift')} description={description} />
      <OnboardingHighlightPopover
        id={ONBOARDING_HIGHLIGHT.CHECKOUT_GIFT_CARD}
        delay={600}
        triggerRef={option}
        placement={useIsMobile() ? 'top' : 'right'}
        title={__('Ready for the next visit')}
      >
        {__('Unless it’s a gift, the card goes straight to the buyer’s wallet, ready for their next visit.')}
      </OnboardingHighlightPopover>
    </div>
  );
}

export function SendPurchaseEmailCheckbox(props: OptionProps) {
  // Only the confirmed address is shown. Without one the option stays available, and just its
  // description changes.
  const customerEmail = useCheckoutCustomer().customer?.confirmedEmail;
  const description = customerEmail
    ? html__(
        'We’ll send an email to <b>%{customerEmail}</b> with their gift card code and information on how to redeem it',
        { customerEmail },
        BOLD,
      )
    : __(
        'We’ll send an email to the purchasing client with their gift card code and information on how to redeem it',
      );
  return <Option {...props} label={__('Send purchase confirmation email')} description={description} />;
}
