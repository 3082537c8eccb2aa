/*
 * Draws one file as a row: a picture on the left, the shortened title next to it and an optional
 * menu at the end. An image is shown by its own address, while other files get a picture chosen by
 * `FileTypePicture` from the extension or an icon. Props that the row doesn't use itself, such as
 * `onAction` and `qaType`, pass on to `Item.ActionRow`. A matching placeholder for the loading
 * state hangs on the component as `FileItem.Skeleton`.
 */
import type { ReactNode } from 'react';
import type { CommonProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { LegacyAvatar } from '#src/shared-ui/legacy-basics/LegacyAvatar.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { groundClassNames } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { truncateMiddle } from '#src/shared-ui/texts/textEditing.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { type FileLook, FileTypePicture } from './FileTypePicture.tsx';

/**
 * `isImage` decides which props count: with it, `url` is used and the `FileLook` props are
 * ignored; without it, the reverse.
 */
export interface FileItemProps extends FileLook, Pick<CommonProps, 'className' | 'qaType'> {
  /**
   * Goes through `truncateMiddle` with 25 before it is shown. It stands in a `bdi` element, so
   * that a name in a right-to-left script doesn't reorder the text around it.
   */
  title?: string;
  /**
   * Not visible in the row: it only joins the title in an image's alternative text, so 'scan.png'
   * and 'Passport' give 'scan.png Passport'.
   */
  description?: string;
  /**
   * Only the source of the avatar. The row doesn't link to it; a press is handled by `onAction`.
   */
  url?: string;
  isImage?: boolean;
  dropdown?: ReactNode;
  onAction?: () => unknown;
  variant?: 'compact';
}

/**
 * The keys must cover each `variant` and 'usual', which stands for a missing one.
 */
const heights = { usual: classOf({ minHeight: '500' }), compact: classOf({ minHeight: '400' }) };

/** The row of a stored file. */
export const FileItem = ({
  title = '',
  description,
  url,
  isImage,
  fileType,
  icon,
  IconComponent,
  dropdown,
  variant,
  className,
  ...rest
}: FileItemProps) => (
  <Item.ActionRow
    flex="row"
    padding="0-0-0-0"
    border="none"
    {...rest}
    className={cx(variant === 'compact' && groundClassNames.white, className)}
  >
    <Item.ContentRow grow space="8" alignItems="center" className={heights[variant ?? 'usual']}>
      {isImage ? (
        <LegacyAvatar
          shape="round"
          size="40"
          url={url}
          alt={[title, description].filter(Boolean).join(' ')}
          qaType="file-item-avatar"
        />
      ) : (
        <FileTypePicture fileType={fileType} icon={icon} IconComponent={IconComponent} />
      )}
      <Item.Content>
        <LegacyText type="typeface-caption-15" ellipsis qaType="feed-file-item-title">
          <bdi>{truncateMiddle(title, 25)}</bdi>
        </LegacyText>
      </Item.Content>
      {dropdown && <Item.Suffix alignSelf="flex-end">{dropdown}</Item.Suffix>}
    </Item.ContentRow>
  </Item.ActionRow>
);

function FileItemSkeleton() {
  return (
    <Card.Section flex="row" alignItems="center" padding={useIsMobile() ? '16-se-32-se' : '16-24-16-24'}>
      <Item.Prefix>
        <Skeleton shape="rounded" width={40} height={40} />
      </Item.Prefix>
      <Item.Content space="4">
        <Skeleton height={21} width="70%" />
        <Skeleton height={21} width="40%" />
      </Item.Content>
    </Card.Section>
  );
}
FileItem.Skeleton = FileItemSkeleton;
