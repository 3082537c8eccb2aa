import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/reports/texts.ts';
import { PAGE_TITLE_FONT } from '#src/shared-ui/page/pageFonts.ts';

/** For a report whose name is still loading. */
export const WaitingTitle = () => (
  <>
    <VisuallyHidden>{__('Report')}</VisuallyHidden>
    <Text.Skeleton font={PAGE_TITLE_FONT} width={200} />
  </>
);
