/*
 * Two card layouts that adapt to the screen through `useIsMobile`: one puts padding around free
 * content, the other arranges a title, a second line and optional ends as a list item.
 */
import type { ReactNode } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export function PaddedCard({
  customPadding,
  children,
}: {
  /**
   * Replaces the usual padding on phones and wide screens alike. Zero counts as a choice, because
   * only null and undefined fall back.
   */
  customPadding?: string | number;
  children?: ReactNode;
}) {
  const usualPadding = useIsMobile() ? 0 : 40;
  return (
    <Surface borderRadius="xl">
      <div style={{ padding: customPadding ?? usualPadding }}>{children}</div>
    </Surface>
  );
}

interface InfoCardProps extends Partial<Record<'description' | 'prefix' | 'suffix', ReactNode>> {
  title: string;
  showDescription?: boolean;
  qaType?: string;
}

export function InfoCard({
  title,
  description,
  prefix,
  suffix,
  showDescription = true,
  qaType,
}: InfoCardProps) {
  // Plain text gets the list's own description style and `qaType`; any other node is shown as it
  // is and brings its own.
  const secondLine =
    description && typeof description === 'string' ? (
      <ListItem.Content.Description description={description} qaType="info-card-description" />
    ) : (
      description
    );
  return (
    <ListItem variant={useIsMobile() ? 'medium' : 'low'} qaType={qaType}>
      {prefix && <ListItem.Prefix leftSection={prefix} />}
      <ListItem.Content css={{ alignSelf: 'center' }}>
        <ListItem.Content.Label label={title} qaType="info-card-title" />
        {showDescription && secondLine}
      </ListItem.Content>
      {suffix && <ListItem.Suffix rightSection={suffix} />}
    </ListItem>
  );
}
