import { Text, type TextProps } from './Text.tsx';

/** A phone number, whose groups keep their order within text that runs from right to left. */
export const TextPhoneNumber = (props: TextProps) => <Text as="span" font="inherit" dir="ltr" {...props} />;
TextPhoneNumber.displayName = 'Quorvel.DesignSystem.TextPhoneNumber';
