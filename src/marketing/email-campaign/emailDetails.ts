import { formValidators } from '#src/core/validators/formValidators.ts';
import { __ } from '#src/marketing/texts.ts';
import { EMAIL_FIELD_LIMITS } from '#src/marketing/wire.ts';

export const EMAIL_FIELD_NAMES = {
  TITLE: 'title',
  SUBJECT: 'emailSubject',
  SENDER_NAME: 'emailSenderName',
  REPLY_TO: 'emailReplyTo',
  PREVIEW_LINE: 'emailPreviewLine',
} as const;

/** The number of characters, even beyond the limit. Nothing while the text is still being written automatically. */
export const charsCounterText = (
  value: string,
  { limit, isStreaming = false }: { limit: number; isStreaming?: boolean },
) =>
  __('%{charsCount}/%{charsLimit}', {
    charsCount: isStreaming ? 0 : value.length,
    charsLimit: limit,
  });

/** A field that counts, and refuses what is too long. */
export const limited = (name: keyof typeof EMAIL_FIELD_LIMITS, isStreaming?: boolean) => {
  const limit = EMAIL_FIELD_LIMITS[name];
  return {
    name,
    getCounterText: (value: string) => charsCounterText(value, { limit, isStreaming }),
    validate: formValidators.maxLength(limit),
  };
};
