/*
 * Shows the full-screen page that precedes the card payment setup: what to have ready, what an
 * online payment costs and a line of marketing text. The provider decides the checklist, while the
 * country code from the store decides the wording at the bottom. Nothing is saved here; the page
 * only reports back through onStart and onClose, and its parent decides what comes next.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { BuildingsIcon } from '#src/design-icons/BuildingsIcon.tsx';
import { IdentificationCardIcon } from '#src/design-icons/IdentificationCardIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import {
  formatOnlineTransactionFee,
  useCardNotPresentPricing,
} from '#src/payment-processing/shared/cardNotPresentPricing.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { WizardStepLayout } from '#src/shared-ui/wizard/WizardStepLayout.tsx';

/** In the Gulf nothing is said about how to cancel. */
const GULF_COUNTRIES = ['BH', 'KW', 'OM', 'QA', 'SA', 'AE'];

/**
 * The country code may be undefined, and the longer text is then used, the same as for a country
 * outside the list.
 */
function getSetupMarketingText(countryCode: string | undefined): string {
  const base = __(
    'Quorvel is the most simple, powerful and flexible software in the beauty and wellness industry!',
  );
  // With 'AE' the base sentence is returned alone; with 'DE' or undefined it is put into the
  // second text through the base placeholder. The comparison is exact, so a lower-case 'ae' would
  // count as outside the list.
  return countryCode && GULF_COUNTRIES.includes(countryCode)
    ? base
    : __('%{base} No contracts or commitments, you can cancel at any time.', { base });
}

interface SetupIntroductionProps {
  isAdyen: boolean;
  onStart: () => void;
  onClose: () => void;
}

/** What it takes, before anything is asked. */
export function SetupIntroduction({ isAdyen, onStart, onClose }: SetupIntroductionProps) {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const { formatPrice } = usePriceFormatter();
  // An empty result drops the whole cost sentence below, so no sentence with a gap in it is shown.
  const fee = formatOnlineTransactionFee(useCardNotPresentPricing().pricing, formatPrice);
  // Kept apart because both checklists end with it.
  const bankAccount = { Icon: BankIcon, text: __('The bank account for your payouts.') };
  // Adyen accounts get three points, business, identity and bank account; other accounts get the
  // bank account alone. The texts double as React keys in the list, so no two points may share the
  // same text.
  const points = isAdyen
    ? [
        { Icon: BuildingsIcon, text: __('The type, name and address of your business.') },
        {
          Icon: IdentificationCardIcon,
          text: __('A passport, driver’s license or ID card for everyone who runs the business.'),
        },
        bankAccount,
      ]
    : [bankAccount];
  // Both the modal and the wizard layout receive onClose, so either way of closing ends in the
  // same handler.
  return (
    <Modal.FullScreen isOpen disableAnimations title={__('Card payments')} width="fluid" onClose={onClose}>
      <WizardStepLayout
        flowName={__('Card payments')}
        showProgressBar={false}
        onClose={onClose}
        title={__('Let your clients pay by card')}
        subtitle={__('Have the following ready. You can stop at any time and continue later.')}
      >
        <Flex as="ul" direction="vertical" gap="250">
          {points.map(({ Icon, text }) => (
            <Flex as="li" key={text} alignItems="center" gap="200">
              <IconThumbnail size="l" icon={Icon} variant="accentBackground" />
              <Text>{text}</Text>
            </Flex>
          ))}
        </Flex>
        <Button size="l" isFull qaType="get-started-button" onAction={onStart}>
          {__('Get started')}
        </Button>
        <Text font="body-s-regular" color="neutralFaded">
          {fee && __('An online payment costs %{fee}.', { fee })} {getSetupMarketingText(countryCode)}
        </Text>
      </WizardStepLayout>
    </Modal.FullScreen>
  );
}
