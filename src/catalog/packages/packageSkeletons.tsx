/*
 * Draws placeholders for package rows and form fields, with real labels beside grey blocks, so the
 * texts can be read while the data loads.
 */
import { __ } from '#src/catalog/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * An empty description is left out like a missing one, so no blank second line appears.
 */
export const PackageSkeletonRow = ({ label, description }: { label: string; description?: string }) => (
  <Flex gap="150">
    <Skeleton width={24} height={24} />
    <div>
      <Text lineLimit={1}>{label}</Text>
      {description && (
        <Text font="body-xs-regular" color="neutralFaded" lineLimit={1}>
          {description}
        </Text>
      )}
    </div>
  </Flex>
);

/**
 * The non-breaking space ties '(Optional)' to the last word of the label, so a line can't break
 * between them.
 */
export const PackageFieldSkeleton = ({ label, isOptional }: { label: string; isOptional?: boolean }) => (
  <Flex direction="vertical" gap="100">
    <Text font="body-s-semibold" lineLimit={1}>
      {label}
      {isOptional && (
        <Text as="span" color="neutralFaded">
          {`\u00a0${__('(Optional)')}`}
        </Text>
      )}
    </Text>
    <Skeleton height={122} />
  </Flex>
);
