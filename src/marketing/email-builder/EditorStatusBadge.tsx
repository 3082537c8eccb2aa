/*
 * Turns a save status into a coloured tag with an icon and a text. The status picks an entry from
 * a table, and the entry's text function gets the formatted time of the last save, or an empty
 * string when there is none. The tag sits in an output element, which is there even without a tag,
 * so that screen readers can announce a change of status.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { RefreshIcon } from '#src/design-icons/RefreshIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { WifiSlashIcon } from '#src/design-icons/WifiSlashIcon.tsx';
import { Tag, type TagProps } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/marketing/texts.ts';

/** Whether the email has been saved. */
export const EDITOR_STATUS = {
  OFFLINE: 'offline',
  /** It couldn't be saved, and is tried again. */
  NONE: 'none',
  /** Just now. */
  AUTO_SAVED: 'auto_saved',
  SAVING: 'saving',
  LAST_SAVED: 'last_saved',
} as const;
/**
 * The union of the values above, such as 'offline' | 'none', so a new status there widens this
 * type by itself.
 */
export type EditorStatus = (typeof EDITOR_STATUS)[keyof typeof EDITOR_STATUS];

type Look = Pick<TagProps, 'variant' | 'icon'> & { text: (moment: string) => string };

/**
 * The texts are functions, so they are translated when drawn and not when the module loads. The
 * type is Partial, so a status without an entry is allowed and shows no tag.
 */
const LOOKS: Partial<Record<EditorStatus, Look>> = {
  offline: { variant: 'warning', icon: WifiSlashIcon, text: () => __('Not saved yet: you’re offline') },
  none: { variant: 'warning', icon: WarningIcon, text: () => __('Not saved yet') },
  saving: { variant: 'neutral', icon: RefreshIcon, text: () => __('Saving…') },
  auto_saved: { variant: 'positive', icon: CheckIcon, text: () => __('Saved') },
  last_saved: {
    variant: 'neutral',
    icon: CheckIcon,
    // The one text that uses the moment. Without a known time it falls back to the same word as a
    // save just made.
    text: (moment) => (moment ? __('Last saved: %{moment}', { moment }) : __('Saved')),
  },
};

interface EditorStatusBadgeProps {
  editorStatus: EditorStatus;
  /** When it was saved last. */
  updatedAt?: string | null;
}

/** Shows whether the mail has been saved. */
export function EditorStatusBadge({ editorStatus, updatedAt }: EditorStatusBadgeProps) {
  const { dayAndTime } = useBusinessFormats();
  const look = LOOKS[editorStatus];
  return (
    <output>
      {look && (
        <Tag size="l" variant={look.variant} icon={look.icon} qaType="editor-status-badge">
          {look.text(updatedAt ? dayAndTime(updatedAt) : '')}
        </Tag>
      )}
    </output>
  );
}
