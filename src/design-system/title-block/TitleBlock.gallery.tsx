/*
 * Gallery examples of `TitleBlock` for a page, a dialog, a section and a centred message.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { TitleBlock } from './TitleBlock.tsx';

export default {
  Page: () => (
    <TitleBlock
      title="Clients"
      description="View, add and edit your clients’ details."
      suffix={<Button>Add client</Button>}
    />
  ),
  // `size` changes just the fonts, so the heading level is set separately with `titleAs`.
  Dialog: () => <TitleBlock size="m" titleAs="h2" title="Edit note" />,
  Section: () => (
    <TitleBlock
      size="s"
      titleAs="h2"
      title="Opening hours"
      description="Clients can book inside these hours."
    />
  ),
  Centred: () => (
    <TitleBlock size="m" titleAs="h2" alignment="center" title="Payment received" description="£58.00" />
  ),
};
