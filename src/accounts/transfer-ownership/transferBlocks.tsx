/*
 * Layout pieces for the review step: a content column, a sidebar, and rows with a title and value.
 * The first two must be used inside Wizard.ScrollableSplitLayout, whose slots they fill.
 */
import type { ReactNode } from 'react';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Wizard } from '#src/design-system/wizard/Wizard.tsx';

export const TransferStepContent = ({
  children,
  gap = '300',
}: {
  children: ReactNode;
  gap?: SpacingToken;
}) => (
  <Wizard.ScrollableSplitLayout.Content>
    <Flex direction="vertical" gap={gap}>
      {children}
    </Flex>
  </Wizard.ScrollableSplitLayout.Content>
);

export const TransferStepSidebar = ({ children }: { children: ReactNode }) => (
  <Wizard.ScrollableSplitLayout.Sidebar>{children}</Wizard.ScrollableSplitLayout.Sidebar>
);

/**
 * A missing or empty value is shown as a dash, so the row keeps its height.
 */
export const TransferReviewRow = ({ title, value }: { title: string; value?: string }) => (
  <Flex direction="vertical" gap="25">
    <Text as="h2" font="body-s-semibold">
      {title}
    </Text>
    <Text color="neutralFaded" overflow="break">
      {value || '-'}
    </Text>
  </Flex>
);
