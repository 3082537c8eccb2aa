import type { ComponentProps, ReactNode } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { HeadRow } from '#src/shared-ui/page/HeadRow.tsx';

export interface CardHeadProps {
  title: ReactNode;
  description?: ReactNode;
  /** "Edit" is a link here, any other button a `HeadButton`. */
  action?: ReactNode;
  font?: ComponentProps<typeof Text>['font'];
  titleQaType?: string;
  descriptionQaType?: string;
}

/** The header of a card or a block in the settings and the account. */
export const CardHead = ({
  title,
  description,
  action,
  font = 'header-xs-semibold',
  titleQaType,
  descriptionQaType,
}: CardHeadProps) => (
  <div>
    <HeadRow end={action}>
      <Text as="h2" font={font} qaType={titleQaType}>
        {title}
      </Text>
    </HeadRow>
    {description && (
      <Text color="neutralFaded" css={{ marginBlockStart: '25' }} qaType={descriptionQaType}>
        {description}
      </Text>
    )}
  </div>
);
