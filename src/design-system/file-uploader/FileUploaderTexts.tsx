/*
 * Renders the uploader's texts as spans of the shared Text component. Title, description and
 * details return null without a text, so they leave no empty element behind, whereas the error
 * message renders its alert element in any case. Remaining props are spread after the defaults, so
 * a caller can override the colour or alignment.
 */
import type { ReactNode } from 'react';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';

export type FileUploaderSize = 'xl' | 'm';
type TextPartProps = Omit<TextProps, 'size' | 'children'> & { text?: ReactNode; size?: FileUploaderSize };

export function Title({ text, size = 'xl', ...rest }: TextPartProps) {
  // The test is for any falsy value, so a numeric 0 is not shown either.
  if (!text) return null;
  return (
    <Text
      as="span"
      font={size === 'xl' ? 'header-s-semibold' : 'header-xs-semibold'}
      color="neutral"
      align="center"
      {...rest}
    >
      {text}
    </Text>
  );
}
Title.displayName = 'Quorvel.DesignSystem.FileUploader.Title';

/**
 * The size is taken out so that it doesn't reach Text, which has a size property of its own.
 */
export function Description({ text, size: _size, ...rest }: TextPartProps) {
  if (!text) return null;
  return (
    <Text as="span" color="neutralFaded" align="center" {...rest}>
      {text}
    </Text>
  );
}
Description.displayName = 'Quorvel.DesignSystem.FileUploader.Description';

/**
 * The names run in opposite directions: "xl" gives the xs font and "m" the s font.
 */
const underZone = (size: FileUploaderSize) => (size === 'xl' ? 'body-xs-regular' : 'body-s-regular');

export const ErrorMessage = ({ text, size = 'xl', ...rest }: TextPartProps) => (
  <Text as="span" role="alert" font={underZone(size)} color="danger" overflow="break" {...rest}>
    {text}
  </Text>
);
ErrorMessage.displayName = 'Quorvel.DesignSystem.FileUploader.ErrorMessage';

export function Details({ text, size = 'xl', ...rest }: TextPartProps) {
  if (!text) return null;
  return (
    <Text as="span" font={underZone(size)} color="neutralFaded" {...rest}>
      {text}
    </Text>
  );
}
Details.displayName = 'Quorvel.DesignSystem.FileUploader.Details';
