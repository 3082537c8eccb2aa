/*
 * Gallery examples of a section with a header and of small cards in their plain, pressable and
 * disabled states.
 */
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { CardBrief, InteractiveCardBrief } from './CardBrief.tsx';
import { Section } from './Section.tsx';

const nothing = () => {};
/**
 * One element can stand in all three cards, since a React element is just an immutable description
 * of what to render.
 */
const share = <CardBrief.Section>42 %</CardBrief.Section>;

export default {
  Sections: () => (
    <Section padding="bottom-24">
      <Section.Header subtitle="Where clients find you">Locations</Section.Header>
      12 Chiltern Street, London
    </Section>
  ),
  'Small cards': () => (
    <Core flex="row" wrap="wrap" space="16">
      <CardBrief title="Booked online">{share}</CardBrief>
      <InteractiveCardBrief title="New clients" onAction={nothing}>
        {share}
      </InteractiveCardBrief>
      <InteractiveCardBrief isDisabled title="No shows" onAction={nothing}>
        {share}
      </InteractiveCardBrief>
    </Core>
  ),
};
