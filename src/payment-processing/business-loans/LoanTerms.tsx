/*
 * Lays out the sections of a loan's terms, one below the other, for both signing and later
 * reading. The heading serves as key, so headings must differ within one document.
 */
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { TermsOfServiceDocument } from '#src/payment-processing/wallet/wire.ts';

export const LoanTerms = ({ sections }: Pick<TermsOfServiceDocument, 'sections'>) => (
  <Flex direction="vertical" gap="250">
    {sections.map(({ heading, text }) => (
      <section key={heading}>
        <Text as="h2" font="body-s-semibold">
          {heading}
        </Text>
        <Text overflow="break">{text}</Text>
      </section>
    ))}
  </Flex>
);
