/*
 * Gives billing pages without content a common look: the page title, an icon and a line saying
 * that the section is coming.
 */
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';

interface BillingSectionPlaceholderProps {
  /**
   * Never shown or translated: it becomes the QA marker of the content, so communication-balance
   * gives communication-balance-section. Changing it changes what tests look for.
   */
  section: string;
  title: string;
  icon: DesignIconComponent;
}

/** A page of the billing area that isn't there yet. */
export const BillingSectionPlaceholder = ({ section, title, icon }: BillingSectionPlaceholderProps) => (
  <SettingsSubpage title={title}>
    <Flex alignItems="center" gap="200" qaType={`${section}-section`}>
      <IconThumbnail icon={icon} variant="neutral" />
      <Text color="neutralFaded">{__('This section is coming soon.')}</Text>
    </Flex>
  </SettingsSubpage>
);
