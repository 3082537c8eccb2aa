import { FileCsvIcon } from '#src/design-icons/FileCsvIcon.tsx';
import { FilePdfIcon } from '#src/design-icons/FilePdfIcon.tsx';
import { FileXlsIcon } from '#src/design-icons/FileXlsIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { appI18n } from '#src/localisation/texts/appI18n.ts';

export const EXPORT_FORMAT = { PDF: 'pdf', XLSX: 'xlsx', CSV: 'csv', EMAIL: 'email' } as const;
export type ExportFormat = (typeof EXPORT_FORMAT)[keyof typeof EXPORT_FORMAT];

const option = (value: ExportFormat, getLabel: () => string, icon: DesignIconComponent) => ({
  value,
  icon,
  get label() {
    return getLabel();
  },
});

export const EXPORT_FORMAT_OPTIONS = {
  pdf: option('pdf', () => appI18n.__('PDF'), FilePdfIcon),
  xlsx: option('xlsx', () => appI18n.__('Excel'), FileXlsIcon),
  csv: option('csv', () => appI18n.__('CSV'), FileCsvIcon),
  email: option('email', () => appI18n.__('Email'), MailIcon),
};
