/*
 * Describes the formats a list can be exported in, each with its value, icon and label. The
 * options are keyed by the same strings that `EXPORT_FORMAT` holds, so a format's value finds its
 * own option.
 */
import { FileCsvIcon } from '#src/design-icons/FileCsvIcon.tsx';
import { FilePdfIcon } from '#src/design-icons/FilePdfIcon.tsx';
import { FileXlsIcon } from '#src/design-icons/FileXlsIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { __ } from '#src/shared-ui/texts.ts';

export const EXPORT_FORMAT = { PDF: 'pdf', XLSX: 'xlsx', CSV: 'csv', EMAIL: 'email' } as const;
export type ExportFormat = (typeof EXPORT_FORMAT)[keyof typeof EXPORT_FORMAT];

const option = (value: ExportFormat, getLabel: () => string, icon: DesignIconComponent) => ({
  value,
  icon,
  // A getter calls `__` at each read, not once when the module is evaluated, so the label isn't
  // fixed to the texts of that early moment.
  get label() {
    return getLabel();
  },
});

export const EXPORT_FORMAT_OPTIONS = {
  pdf: option('pdf', () => __('PDF'), FilePdfIcon),
  xlsx: option('xlsx', () => __('Excel'), FileXlsIcon),
  csv: option('csv', () => __('CSV'), FileCsvIcon),
  email: option('email', () => __('Email'), MailIcon),
};
