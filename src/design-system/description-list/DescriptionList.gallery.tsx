/*
 * Shows the list at no more than 480px wide, where two items of 6 columns fill the 12 of one line
 * and items without a colspan take a line each.
 */
import { DescriptionList } from './DescriptionList.tsx';

const NARROW = { maxWidth: '[480px]' } as const;

export default {
  'Halves and wholes': () => (
    <DescriptionList css={NARROW}>
      <DescriptionList.Item colspan={6} title="Full name" description="Nadia Rahman" />
      <DescriptionList.Item colspan={6} title="Email" description="nadia.rahman.marylebone@example.com" />
      <DescriptionList.Item title="Address" description="12 Chiltern Street, London" />
      <DescriptionList.Item direction="row" title="Client since" description="March 2021" />
    </DescriptionList>
  ),
};
