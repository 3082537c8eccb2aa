/*
 * Warns on the page itself that transferred calls come back to the receptionist, and links to the
 * setting that ends the loop. The texts and the navigation are exported because the dialog about
 * the same problem uses them too, which keeps both in step.
 */
import { detectEscalationLoop } from '#src/communication/receptionist/agentRules.ts';
import type { ReceptionistAgent } from '#src/communication/receptionist/agents.ts';
import { RECEPTIONIST_SETTINGS_PATHS } from '#src/communication/paths.ts';
import { __ } from '#src/communication/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { ESCALATION_LOOP_BANNER_QA as QA } from './escalationLoop.ts';

/**
 * The keys are named after the props of the banner and the dialog, which spread the result.
 * Renaming one would break both.
 */
export const loopTexts = (transferNumber: string) => ({
  title: __('Calls are stuck in a loop'),
  description: __(
    'Calls transferred to %{transferNumber} come straight back to DI Vezavoriz, because that number forwards to it. Choose another number to transfer calls to.',
    { transferNumber },
  ),
});

export const openTransfers = () => navigateTo(RECEPTIONIST_SETTINGS_PATHS.CALL_TRANSFERS);

/** Shown on the receptionist's own pages as long as calls go round in a loop. */
export function TransferLoopBanner({ agents }: { agents: readonly ReceptionistAgent[] }) {
  // The banner goes by hasLoop, whereas the dialog goes by the number. The default keeps the text
  // function supplied with a string if a loop is reported without one.
  const { hasLoop, transferNumber = '' } = detectEscalationLoop(agents);
  if (!hasLoop) return null;
  // The help link is left out when there is no address for it; the link to the setting stays.
  const help = HELP_CENTER_LINKS.CALL_FORWARDING;
  return (
    <Banner variant="warning" qaType={QA} {...loopTexts(transferNumber)}>
      <Flex gap="200" wrap="wrap">
        <Link
          text={__('Update transfer number')}
          onAction={openTransfers}
          qaType={`${QA}-update-transfer-number`}
        />
        {help && (
          <Link
            text={__('Learn more')}
            linkTo={help}
            isExternal
            target="_blank"
            qaType={`${QA}-learn-more`}
          />
        )}
      </Flex>
    </Banner>
  );
}
